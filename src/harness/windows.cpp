/*
 * Gathers the windows of each feature in list.h into one vector by including that list twice,
 * first to declare the functions and then to call them.
 */
#include "harness/windows.h"

#include "zarn/error.h"

#define WINDOWS(list) HarnessWindows list();
#include "harness/windows/list.h"
#undef WINDOWS

HarnessWindows harnessWindows() {
  HarnessWindows all;
#define WINDOWS(list) \
  for (const HarnessWindow& window : list()) all.push_back(window);
#include "harness/windows/list.h"
#undef WINDOWS
  return all;
}

// The first entry with the name wins.
void openHarnessWindow(std::string_view name) {
  for (const HarnessWindow& window : harnessWindows()) {
    if (window.name == name) return window.open();
  }
  throw zarn::Error("the harness has no window " + std::string(name));
}
