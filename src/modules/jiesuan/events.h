#pragma once

#include "zarn/event.h"

namespace pb::copy {
class onUpdateResult;
}

namespace Event {

// A copy was won; the copy model has the stars already.
inline constexpr zarn::Event<pb::copy::onUpdateResult> EVENT_SETTLEMENT_SHOW{"Event.EVENT_SETTLEMENT_SHOW"};

}  // namespace Event
