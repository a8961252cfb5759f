#pragma once

#include "zarn/event.h"

namespace pb::reslist {
class onGetBeastList;
class onGetBeastInfo;
}  // namespace pb::reslist

namespace Event {

inline constexpr zarn::Event<> EVENT_RESLIST_SHOW{"EVENT_RESLIST_SHOW"};
inline constexpr zarn::Event<> EVENT_RESLIST_HID{"EVENT_RESLIST_HID"};

// The card list that the bag asked for has arrived.
inline constexpr zarn::Event<> EVENT_RESLIST_UPDATE_MERCENARY{"Event.EVENT_RESLIST_UPDATE_MERCENARY"};

inline constexpr zarn::Event<pb::reslist::onGetBeastList> EVENT_RESLIST_BEASTLIST{"EVENT_RESLIST_BEASTLIST"};
inline constexpr zarn::Event<pb::reslist::onGetBeastInfo> EVENT_RESLIST_BEASTINFO{"EVENT_RESLIST_BEASTINFO"};

}  // namespace Event
