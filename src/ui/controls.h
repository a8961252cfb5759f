#pragma once

#include <functional>

#include "engine/editbox.h"
#include "engine/stepper.h"
#include "ui/widget.h"
#include "ui/widgetskin.h"

// The engine's controls with pictures of the game.

std::shared_ptr<Widget<Stepper>> newStepper(const WidgetSkin& skin = {});
std::shared_ptr<Widget<EditBox>> newEditbox(Size size = {}, const WidgetSkin& skin = {});  // 17 characters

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
