#pragma once

#include "zarn/event.h"

struct FightData;

namespace pb::plunder {
class Notify;
class onMatch;
class onOver;
class onRevenge;
class over;
}  // namespace pb::plunder

namespace Event {

inline constexpr zarn::Event<> EVENT_PLUNDER_GET_INFO{"Event.EVENT_PLUNDER_GET_INFO"};  // opens the search
inline constexpr zarn::Event<> EVENT_PLUNDER_HIDE{"Event.EVENT_PLUNDER_HIDE"};          // closes it
inline constexpr zarn::Event<> EVENT_CDTIME_COOLPLUNDER{"Event.EVENT_CDTIME_COOLPLUNDER"};
// For developers: a raid that is not reported to the server.
inline constexpr zarn::Event<FightData> EVENT_PLUNDER_FIGHT_TEST{"Event.EVENT_PLUNDER_FIGHT_TEST"};

// Raids on the player: one that is going on, and the report of those that he has missed.
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_SHOW{"Event.EVENT_PLUNDER_CHECKINGREMAIN_SHOW"};
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_CHANGE{
    "Event.EVENT_PLUNDER_CHECKINGREMAIN_CHANGE"};
inline constexpr zarn::Event<> EVENT_PLUNDER_CHECKINGREMAIN_HIDE{"Event.EVENT_PLUNDER_CHECKINGREMAIN_HIDE"};
inline constexpr zarn::Event<> EVENT_PLUNDER_REPORT_SHOW{"Event.EVENT_PLUNDER_REPORT_SHOW"};

// Replies and pushes. The plunder info and the tokens are in the model by then.
inline constexpr zarn::Event<> EVENT_PLUNDER_ON_GETINFO{"Event.EVENT_PLUNDER_ON_GETINFO"};
inline constexpr zarn::Event<> EVENT_PLUNDER_ON_TOKEN{"Event.EVENT_PLUNDER_ON_TOKEN"};
inline constexpr zarn::Event<pb::plunder::onMatch> EVENT_PLUNDER_ON_MATCH{"Event.EVENT_PLUNDER_ON_MATCH"};
inline constexpr zarn::Event<pb::plunder::onRevenge> EVENT_PLUNDER_ON_REVENGE{
    "Event.EVENT_PLUNDER_ON_REVENGE "};
inline constexpr zarn::Event<pb::plunder::onOver> EVENT_PLUNDER_ON_OVER{"Event.EVENT_PLUNDER_ON_OVER"};
inline constexpr zarn::Event<pb::plunder::Notify> EVENT_PLUNDER_ON_NOTIFY{"Event.EVENT_PLUNDER_ON_NOTIFY"};

// From the search window and the target screen.
inline constexpr zarn::Event<> EVENT_PLUNDER_COST_TO_PLUNDER{"Event.EVENT_PLUNDER_COST_TO_PLUNDER"};
inline constexpr zarn::Event<> EVENT_PLUNDER_FIGHT_CD{"Event.EVENT_PLUNDER_FIGHT_CD"};  // in the cooldown
inline constexpr zarn::Event<> EVENT_PLUNDER_GET_NEXT_TARGET{"Event.EVENT_PLUNDER_GET_NEXT_TARGET"};
inline constexpr zarn::Event<> EVENT_PLUNDER_FIGHT_SHOW{"Event.EVENT_PLUNDER_FIGHT_SHOW"};
inline constexpr zarn::Event<> EVENT_PLUNDER_EXIT_TO_MAIN{"Event.EVENT_PLUNDER_EXIT_TO_MAIN"};
inline constexpr zarn::Event<> EVENT_PLUNDER_REVENGE_ENTER{"Event.EVENT_PLUNDER_REVENGE_ENTER"};
inline constexpr zarn::Event<> EVENT_REVENGE_TARGET_BACK{"Event.EVENT_REVENGE_TARGET_BACK "};

// From the raid, of whose monsters it tells only the traps. Its result leads on with EVENT_PLUNDER_GET_INFO,
// or after a revenge to the mailbox.
inline constexpr zarn::Event<int> EVENT_PLUNDER_DELETE_MONSTER{"Event.EVENT_PLUNDER_DELETE_MONSTER"};
inline constexpr zarn::Event<int> EVENT_PLUNDER_USE_MAGIC{"Event.EVENT_PLUNDER_USE_MAGIC"};
inline constexpr zarn::Event<pb::plunder::over> EVENT_PLUNDER_FIGHT_OVER{"Event.EVENT_PLUNDER_FIGHT_OVER"};
inline constexpr zarn::Event<> EVENT_PLUNDER_ENTER_RESULT{"Event.EVENT_PLUNDER_ENTER_RESULT"};
inline constexpr zarn::Event<> EVENT_REVENGE_BACK_TO_MAIL{"Event.EVENT_REVENGE_BACK_TO_MAIL"};

}  // namespace Event
