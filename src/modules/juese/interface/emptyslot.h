#pragma once

#include <memory>

class Node;

std::shared_ptr<Node> emptySlot(int type);  // TYPE_EQUIP_WEAPON and so on
