#pragma once

#include <functional>

#include "engine/editbox.h"
#include "engine/stepper.h"
#include "ui/widgetskin.h"

// The engine's controls with pictures of the game.

// A number that the player changes with a minus and a plus, from 0 to 100 unless a screen sets other bounds.
class NumberStepper : public Stepper {
 public:
  using Stepper::Stepper;

  void AddListener(std::function<void(int value)> listener);  // is called at every change
  void SetValue(int value) { setValue(value); }
  void setMin(int least) { setRange(least_ = least, most_); }
  void setMax(int most) { setRange(least_, most_ = most); }

 private:
  int least_ = 0, most_ = 100;
};

std::shared_ptr<NumberStepper> newStepper(const WidgetSkin& skin = {});
std::shared_ptr<EditBox> newEditbox(Size size = {}, const WidgetSkin& skin = {});  // 17 characters
