#pragma once

#include "zarn/event.h"

namespace pb::mercenary {
class onGetMercenaryList;
class onUpStar;
}  // namespace pb::mercenary

namespace Event {

// The star-up window: open it; it has closed; its button was tapped.
inline constexpr zarn::Event<> EVENT_MERCENARY_UPGRADE_SHOW{"Event.EVENT_MERCENARY_UPGRADE_SHOW"};
inline constexpr zarn::Event<> EVENT_MERCENARY_UPGRADE_HIDE{"Event.EVENT_MERCENARY_UPGRADE_HIDE"};
inline constexpr zarn::Event<> EVENT_MERCENARY_UPGRADE{"Event.EVENT_MERCENARY_UPGRADE"};

// Replies. The model has taken them in by then.
inline constexpr zarn::Event<pb::mercenary::onUpStar> EVENT_MERCENARY_ON_UPGRADE{
    "Event.EVENT_MERCENARY_ON_UPGRADE"};
inline constexpr zarn::Event<pb::mercenary::onGetMercenaryList> EVENT_MERCENARY_ON_GET_LIST{
    "Event.EVENT_MERCENARY_ON_GET_LIST"};

}  // namespace Event
