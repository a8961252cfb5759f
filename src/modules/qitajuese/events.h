#pragma once

#include <optional>

#include "zarn/event.h"

namespace pb::view {
class onFindPlunderInfo;
}

struct FortressVisit {
  int roleId = 0;
  std::optional<int> index;  // of the mail that leads there
};

namespace Event {

// Shows another player's fortress. The notification's kind says where the player returns to: "rank" leaves
// the main menu hidden, "mail" reopens the mailbox.
inline constexpr zarn::Event<FortressVisit> EVENT_VIEWR_DEFENCE{"Event.EVENT_VIEWR_DEFENCE"};
inline constexpr zarn::Event<pb::view::onFindPlunderInfo> EVENT_ON_VIEWR_DEFENCE{
    "Event.EVENT_ON_VIEWR_DEFENCE"};
inline constexpr zarn::Event<> EVENT_VIEWER_EXIT_TO_MAIN{"Event.EVENT_VIEWER_EXIT_TO_MAIN"};

}  // namespace Event
