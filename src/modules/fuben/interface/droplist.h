#pragma once

#include <string>

class Node;

void addSparkle(Node& picture);  // over it, for as long as its parent lives

// Shows what a copy can drop in the cells daoju01, daoju02, ... of a pane, as many as it has, and hides those
// that are left over. `icon` and `name` are the elements of a cell.
void showDrops(Node& pane, int copy, const std::string& icon, const std::string& name);
