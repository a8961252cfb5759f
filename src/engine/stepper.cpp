/*
 * Builds a row of two menu items that change a clamped number by one. Taps, setRange and outside
 * callers all go through setValue, which updates both items before it tells onChange, and tells it
 * only of a real change.
 */
#include "engine/stepper.h"

#include <algorithm>

Stepper::Stepper(const std::shared_ptr<Node>& minus, const std::shared_ptr<Node>& plus) {
  setAnchor({0.5, 0.5});
  const auto menu = Menu::create();
  menu->setTouchNumber(-200);
  addChild(menu);
  float x = 0;
  const auto add = [&](const std::shared_ptr<Node>& look, int step) {
    const auto item =
        MenuItem::create(look, nullptr, nullptr, [this, step](int) { setValue(value_ + step); });
    item->setAnchor({0, 0});
    item->setPosition(x, 0);
    menu->addChild(item);
    x += look->getContentSize().width;
    return item;
  };
  minus_ = add(minus, -1);
  plus_ = add(plus, 1);
  setContentSize({x, std::max(minus->getContentSize().height, plus->getContentSize().height)});
  // Disables the minus from the start, since the value equals the least. The value does not change
  // here, so no listener is told.
  setRange(least_, most_);
}

void Stepper::setRange(int least, int most) {
  least_ = least;
  // std::clamp needs ordered bounds; a range of 5 to 3 becomes 5 to 5, with both items disabled.
  most_ = std::max(least, most);
  setValue(value_);
}

void Stepper::setValue(int value) {
  const int before = value_;
  value_ = std::clamp(value, least_, most_);
  for (const auto& [item, end] : {std::pair(minus_, least_), {plus_, most_}}) {
    item->setEnabled(value_ != end);
    item->setGray(value_ == end);
  }
  const auto alive = weak_from_this().lock();  // the listener may close the window and go on reading
  if (value_ != before) tellListener(onChange, *this);
}
