#pragma once

#include <memory>

class Battlefield;
class Node;

// A red edge around the screen that pulses while the hero of that battle is nearly dead.
std::shared_ptr<Node> newLowHealthWarning(Battlefield& field);
