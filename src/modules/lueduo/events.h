#pragma once

#include "zarn/event.h"

namespace pb::plunder {
class onRevenge;
}

namespace Event {

inline constexpr zarn::Event<pb::plunder::onRevenge> EVENT_PLUNDER_ON_REVENGE{
    "Event.EVENT_PLUNDER_ON_REVENGE "};
inline constexpr zarn::Event<> EVENT_PLUNDER_GET_INFO{"Event.EVENT_PLUNDER_GET_INFO"};
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_SHOW{"Event.EVENT_PLUNDER_CHECKINGREMAIN_SHOW"};
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_CHANGE{
    "Event.EVENT_PLUNDER_CHECKINGREMAIN_CHANGE"};
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_HIDE{"Event.EVENT_PLUNDER_CHECKINGREMAIN_HIDE"};
inline constexpr zarn::Event<> EVENT_PLUNDER_REPORT_SHOW{"Event.EVENT_PLUNDER_REPORT_SHOW"};
inline constexpr zarn::Event<> EVENT_CDTIME_COOLPLUNDER{"Event.EVENT_CDTIME_COOLPLUNDER"};

}  // namespace Event
