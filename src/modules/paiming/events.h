/*
 * Declares the events that open and close the rankings and those that carry an arrived list from
 * RankService to RankController.
 */
#pragma once

#include "zarn/event.h"

struct RankPage;

namespace Event {

inline constexpr zarn::Event<> EVENT_RANK_SHOW{"Event.EVENT_RANK_SHOW"};
inline constexpr zarn::Event<> EVENT_RANK_HIDE{"Event.EVENT_RANK_HIDE"};

// A list has arrived.
inline constexpr zarn::Event<RankPage> EVENT_RANK_POTENCY{"Event.EVENT_RANK_POTENCY"};
inline constexpr zarn::Event<RankPage> EVENT_RANK_PLUNDER{"Event.EVENT_RANK_PLUNDER"};
inline constexpr zarn::Event<RankPage> EVENT_RANK_DEFENCE{"Event.EVENT_RANK_DEFENCE"};
// Raised for both kinds of mercenary reply, with a page of kind mercenary.
inline constexpr zarn::Event<RankPage> EVENT_RANK_BEAST{"Event.EVENT_RANK_BEAST"};

}  // namespace Event
