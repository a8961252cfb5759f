#include "harness/windows.h"
#include "modules/yaosai/events.h"
#include "zarn/facade.h"

HarnessWindows yaosaiWindows() { return {{"fortress", [] { notify(Event::EVENT_DEFENCE_SHOW); }}}; }
