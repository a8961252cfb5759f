#pragma once

#include <functional>

#include "engine/menu.h"
#include "ui/spare/widget.h"
#include "ui/widgetskin.h"

// On or off: a thumb that a tap moves to the other end of its track.
class Switch : public Widget<Menu> {
 public:
  static std::shared_ptr<Switch> create(const WidgetSkin& skin = {}) {
    return std::make_shared<Switch>(skin);
  }

  explicit Switch(const WidgetSkin& skin);

  void AddListener(std::function<void(bool on)> listener) { onChange_ = std::move(listener); }

 private:
  std::function<void(bool)> onChange_;
};
