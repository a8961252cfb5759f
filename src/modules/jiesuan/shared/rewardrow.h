#pragma once

#include <string>
#include <vector>

class Node;

struct RewardLine {
  std::string icon;  // empty keeps the cell's own
  std::string text;
};

// Fills the three cells `prefix`1 to `prefix`3 of a result window, hides those left over and centres the
// rest.
void showRewardRow(Node& window, const std::string& prefix, const std::vector<RewardLine>& rewards);
