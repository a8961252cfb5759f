/*
 * Declares a node that holds a whole number between two bounds, 0 to 100 at first, and lays out
 * the two given nodes side by side as the buttons that change it.
 */
#pragma once

#include "engine/menu.h"

// A number that the player changes with a minus and a plus.
class Stepper : public Node {
 public:
  static std::shared_ptr<Stepper> create(const std::shared_ptr<Node>& minus,
                                         const std::shared_ptr<Node>& plus) {
    return std::make_shared<Stepper>(minus, plus);
  }

  Stepper(const std::shared_ptr<Node>& minus, const std::shared_ptr<Node>& plus);

  int getValue() const { return value_; }
  void setValue(int value);
  void setRange(int least, int most);

  std::function<void(const Stepper&)> onChange;

 private:
  std::shared_ptr<MenuItem> minus_, plus_;
  int value_ = 0, least_ = 0, most_ = 100;
};
