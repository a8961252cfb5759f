/*
 * Runs the countdown as a repeating action of the label, whose copies share one count of the
 * seconds left.
 */
#include "ui/countdown.h"

#include "engine/clock.h"
#include "util/timetext.h"
#include "zarn/format.h"

void countDownText(Label& label, int seconds, const std::string& format, std::function<void()> onEnd) {
  // The label stays as it is, and onEnd isn't called.
  if (seconds <= 0) return;
  const auto show = [format](Label& on, int left) { on.setString(zarn::format(format, TimeToStr3(left))); };
  show(label, seconds);
  label.setVisible(true);
  // A new countdown replaces a running one instead of competing with it.
  label.stopAllActions();
  const auto tick = [show, onEnd = std::move(onEnd), left = std::make_shared<int>(seconds),
                     passed = std::make_shared<PassedSeconds>()](Node& node) {
    // Several seconds may have passed at once: with 5 left and 7 passed it ends as well.
    const int seconds = passed->take();
    if (seconds == 0) return;
    *left -= seconds;
    if (*left > 0) return show(static_cast<Label&>(node), *left);
    node.setVisible(false);
    node.stopAllActions();
    // Comes last, so that onEnd can start another countdown on the same label without having it
    // stopped.
    if (onEnd) onEnd();
  };
  label.runAction(action::forever(action::once(tick)));
}
