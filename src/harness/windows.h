#pragma once

#include <string>
#include <string_view>
#include <vector>

// Windows and pieces that no screen of the game opens. The harness opens them by name, over whatever is on
// the screen; a story does with `window NAME`.
struct HarnessWindow {
  std::string name;
  void (*open)();
};
using HarnessWindows = std::vector<HarnessWindow>;

HarnessWindows harnessWindows();
void openHarnessWindow(std::string_view name);  // an unknown name is an error
