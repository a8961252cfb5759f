#pragma once

#include "zarn/event.h"

// Bodies; yaosai_m.h says what is in them.
struct FortressState;
struct BuildingPlaced;
struct BuildingLevel;
struct BuildingChoice;
struct BeastChoice;
struct BeastDetails;
struct BeastGrowth;

namespace Event {

inline constexpr zarn::Event<> EVENT_DEFENCE_SHOW{"Event.EVENT_DEFENCE_SHOW"};
inline constexpr zarn::Event<> EVENT_DEFENCE_HIDE{"Event.EVENT_DEFENCE_HIDE"};
// For developers: the editor on what the model holds, without a request, the clock or music.
inline constexpr zarn::Event<> EVENT_DEFENCE_TEST{"Event.EVENT_DEFENCE_TEST"};

// Replies. The controllers apply them: whether one still counts depends on what the player has done since.
inline constexpr zarn::Event<FortressState> EVENT_DEFENCE_ON_GET{"Event.EVENT_DEFENCE_ON_GET"};
inline constexpr zarn::Event<BuildingPlaced> EVENT_DEFENCE_ON_DEPLOY{"Event.EVENT_DEFENCE_ON_DEPLOY"};
inline constexpr zarn::Event<BuildingChoice> EVENT_DEFENCE_ON_CANCEL_DEPLOY{
    "Event.EVENT_DEFENCE_ON_CANCEL_DEPLOY"};
inline constexpr zarn::Event<BuildingLevel> EVENT_DEFENCE_ON_COST_UPGRARDE{
    "Event.EVENT_DEFENCE_ON_COST_UPGRARDE"};
inline constexpr zarn::Event<BuildingLevel> EVENT_DEFENCE_ON_COST_COMPLETE{
    "Event.EVENT_DEFENCE_ON_COST_COMPLETE"};
inline constexpr zarn::Event<BuildingLevel> EVENT_DEFENCE_ON_TIME_COMPLETE{
    "Event.EVENT_DEFENCE_ON_TIME_COMPLETE"};
inline constexpr zarn::Event<BeastDetails> EVENT_DEFENCE_ON_GET_BEAST_INFO{
    "Event.EVENT_DEFENCE_ON_GET_BEAST_INFO"};
inline constexpr zarn::Event<BeastGrowth> EVENT_DEFENCE_ON_UPGRADE_BEAST{
    "Event.EVENT_DEFENCE_ON_UPGRADE_BEAST"};
// The model has the cards by then.
inline constexpr zarn::Event<> EVENT_DEFENCE_ON_GET_BEASTLIST{"Event.EVENT_DEFENCE_ON_GET_BEASTLIST"};
// The reply to a change did not come in time, so only the server knows whether it was made.
inline constexpr zarn::Event<> EVENT_DEFENCE_LOST{"Event.EVENT_DEFENCE_LOST"};

// What the player asks for on the fortress's screens.
inline constexpr zarn::Event<> EVENT_DEFENCE_EXIT{"Event.EVENT_DEFENCE_EXIT"};
inline constexpr zarn::Event<> EVENT_DEFENCE_QUICK_TO_COPY{"Event.EVENT_DEFENCE_QUICK_TO_COPY"};
inline constexpr zarn::Event<> EVENT_DEFENCE_QUICK_TO_SHOP{"Event.EVENT_DEFENCE_QUICK_TO_SHOP"};
inline constexpr zarn::Event<> EVENT_DEFENCE_MENU_DEPLOY_BEAST{"Event.EVENT_DEFENCE_MENU_DEPLOY_BEAST"};
inline constexpr zarn::Event<BuildingChoice> EVENT_UPGRADE_BUILD{"Event.EVENT_UPGRADE_BUILD"};
inline constexpr zarn::Event<BuildingChoice> EVENT_DEFENCE_CANCEL_UPGRADE{
    "Event.EVENT_DEFENCE_CANCEL_UPGRADE"};
inline constexpr zarn::Event<BuildingChoice> EVENT_DEFENCE_DIRECT_DONE{"Event.EVENT_DEFENCE_DIRECT_DONE"};

// The windows of the guard and of the beast cards.
inline constexpr zarn::Event<> EVENT_DEFENCE_GUARD_GETDIAGLOG_SHOW{
    "Event.EVENT_DEFENCE_GUARD_GETDIAGLOG_SHOW"};
inline constexpr zarn::Event<> EVENT_DEFENCE_GUARD_UPGRADE_SHOW{"Event.EVENT_DEFENCE_GUARD_UPGRADE_SHOW"};
inline constexpr zarn::Event<> EVENT_DEFENCE_GUARD_LIBRARY_SHOW{"Event.EVENT_DEFENCE_GUARD_LIBRARY_SHOW"};
inline constexpr zarn::Event<BeastChoice> EVENT_DEFENCE_GUARD_INFO_SHOW{
    "Event.EVENT_DEFENCE_GUARD_INFO_SHOW"};

}  // namespace Event
