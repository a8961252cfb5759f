/*
 * Dresses the engine's stepper and edit box in pictures from the skin.
 */
#include "ui/controls.h"

#include "engine/nineslice.h"

// There is one listener at a time, as each call overwrites onChange. It must not be empty, since
// calling an empty std::function throws.
void NumberStepper::AddListener(std::function<void(int)> listener) {
  onChange = [listener = std::move(listener)](const Stepper& stepper) { listener(stepper.getValue()); };
}

std::shared_ptr<NumberStepper> newStepper(const WidgetSkin& choice) {
  const data::Skin skin = choice.over("stepper");
  return std::make_shared<NumberStepper>(Sprite::create(skin.stepper_minus),
                                         Sprite::create(skin.stepper_plus));
}

std::shared_ptr<EditBox> newEditbox(Size size, const WidgetSkin& skin) {
  auto box = EditBox::create(size, NineSlice::create(skin.over("editbox").editbox_bg));
  box->setMaxLength(17);
  box->setPlaceholder("", {.size = 17});
  return box;
}
