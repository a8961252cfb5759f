#pragma once

#include <memory>

#include "modules/yaosai/yaosai_m.h"

class Node;

// The large cards of a beast, centred on the screen and not yet on a scene. The kind must exist,
// but for the last.
std::shared_ptr<Node> Class_Card_Normal(int kind, int level = 1);
std::shared_ptr<Node> Class_Card_Gray(int kind);  // of a kind that is only material
std::shared_ptr<Node> Class_Card_User(BeastDetails beast);
std::shared_ptr<Node> fort_monster_info(int kind);  // nameless if there is no such kind

// Shows such a card over the dimmed screen until the next tap.
void showBeastCard(const std::shared_ptr<Node>& card);
