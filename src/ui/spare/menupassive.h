#pragma once

#include "engine/menu.h"
#include "ui/spare/widget.h"

// Holds items and lines them up, but takes no touches.
class MenuPassive : public Widget<Menu> {
 public:
  static std::shared_ptr<MenuPassive> create() { return std::make_shared<MenuPassive>(); }

  MenuPassive() { setTouchEnabled(false); }
};
