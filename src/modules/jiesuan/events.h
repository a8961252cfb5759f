#pragma once

#include "zarn/event.h"

namespace pb::copy {
class onUpdateResult;
}

namespace Event {

// A copy was won; the copy model has the stars already.
inline constexpr zarn::Event<pb::copy::onUpdateResult> EVENT_SETTLEMENT_SHOW{"Event.EVENT_SETTLEMENT_SHOW"};
inline constexpr zarn::Event<> EVENT_SETTLEMENT_HIDE{"Event.EVENT_SETTLEMENT_HIDE"};
inline constexpr zarn::Event<> EVENT_SETTLEMENT_REMARK{"Event.EVENT_SETTLEMENT_REMARK"};  // a copy begins

}  // namespace Event
