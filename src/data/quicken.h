#pragma once

namespace data {

// The price in diamonds of finishing something at once, by the seconds that are left. It is never free: the
// least price is 1.
int time_to_gold(double seconds);

// The same for an upgrade begun without an action point. The least price is 50.
int time_to_gold_activity(double seconds);

}  // namespace data
