#pragma once

#include <functional>
#include <string>

#include "engine/label.h"

// Shows in a label how much time is left, second by second, then hides it and calls `onEnd`. The countdown
// ends with the label. `format` has one "%s" for the time.
void countDownText(Label& label, int seconds, const std::string& format = "%s",
                   std::function<void()> onEnd = nullptr);
