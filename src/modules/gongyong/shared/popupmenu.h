#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "config/zorder.h"
#include "engine/touch.h"
#include "engine/weak.h"

struct MenuChoice {
  std::string button;  // an element of the menu
  std::function<void()> run;
};

struct PopupLook {
  int z = ZORDER_MANOR;
  std::uint8_t veil = 100;  // opacity of the black behind it
  // What takes the tap. Popups that follow each other share one, so that quick taps get through them all.
  std::shared_ptr<PriorityLayer> wall = PriorityLayer::create();
};

// Shows something over the darkened screen. Any tap that nothing on it takes closes it, and then calls
// `onClose`.
Weak<Node> showUntilTap(const std::shared_ptr<Node>& content, const PopupLook& look = {},
                        std::function<void()> onClose = {});

// Shows a pane of buttons in the middle of the screen. Any tap closes it, before a choice runs.
Weak<Node> showPopupMenu(const std::shared_ptr<Node>& menu, const std::vector<MenuChoice>& choices,
                         const PopupLook& look = {});
