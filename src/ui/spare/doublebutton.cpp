/*
 * Holds back the first tap with a timed action: while waiting_ is set, a second tap stops the
 * action and calls onDouble; otherwise onSingle follows after 0.3 seconds.
 */
#include "ui/spare/doublebutton.h"

#include <utility>

constexpr double kTime = 0.3;  // seconds in which the second tap has to come

DoubleButton::DoubleButton(const ButtonOptions& options) : Button(options) {
  setHandler([this](int) {
    if (waiting_) {
      stopAction(std::exchange(waiting_, 0));
      if (onDouble) onDouble();
      return;
    }
    waiting_ = runAction(action::sequence({action::wait(kTime), action::call([this] {
                                             // Once cleared, the next tap counts as a first one
                                             // again.
                                             waiting_ = 0;
                                             if (onSingle) onSingle();
                                           })}));
  });
}
