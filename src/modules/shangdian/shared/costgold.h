#pragma once

#include "config/events.h"

namespace costgold {

// Asks before a currency is spent. The buy button closes the popup and then runs the request's `func`; nobody
// checks here whether the player can pay.
void Show(const GoldConfirm& request);

}  // namespace costgold
