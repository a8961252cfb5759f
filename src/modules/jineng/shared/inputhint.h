#pragma once

#include <memory>

class Node;
struct BattleUnit;

// Shows how a hero casts one of his skills: of the hints `chuzhao01` and `chuzhao02` of a pane the one that
// applies, which is also the result.
std::shared_ptr<Node> showInputHint(Node& pane, const BattleUnit& hero, int skill_id);
