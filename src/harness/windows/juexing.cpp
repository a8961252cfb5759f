/*
 * Opens the awakening window by sending the event that shows it.
 */
#include "harness/windows.h"
#include "modules/juexing/events.h"
#include "zarn/facade.h"

HarnessWindows juexingWindows() {
  return {{"awakening", [] { notify(Event::EVENT_GIANT_SHOW); }}};
}
