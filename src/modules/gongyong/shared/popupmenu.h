#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "config/zorder.h"
#include "engine/weak.h"

class Node;

struct MenuChoice {
  std::string button;  // an element of the menu
  std::function<void()> run;
};

struct MenuLook {
  int z = ZORDER_MANOR;
  int veil = 100;  // opacity of the black behind it
};

// Shows a pane of buttons in the middle of the screen. Any tap closes it, before a choice runs.
Weak<Node> showPopupMenu(const std::shared_ptr<Node>& menu, const std::vector<MenuChoice>& choices,
                         MenuLook look = {});
