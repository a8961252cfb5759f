#pragma once

#include <map>
#include <optional>
#include <string>

#include "zarn/event.h"

namespace pb::gift {
class OnActive;
}
namespace pb::viscosity {
class onGetLoginList;
class onAccept7Login;
class onGetEnergyList;
class OnAcceptloginEnergy;
class OnGetLevelGiftList;
class OnAcceptLvGift;
}  // namespace pb::viscosity

// The weekly activity window, on one of its tabs.
struct WeekActivityShow {
  std::string tab = "single_charge";  // or "acc_charge", "acc_cost", "online_reward"
};

// In these two, able is 1 for not yet, 2 for claimed and 3 for can be claimed.
struct SevenDayShow {
  std::map<int, int> able;  // by day
};
struct LimitGiftShow {
  int able = 0;
};

// The reward for staying online.
struct OnlineReward {
  std::optional<int> remain;  // seconds until it can be accepted; none when no more is offered today
};

namespace Event {

inline constexpr zarn::Event<> EVENT_ACTIVITIES_SHOW{"Event.EVENT_ACTIVITIES_SHOW"};
inline constexpr zarn::Event<> EVENT_ACTIVITIES_HIDE{"Event.EVENT_ACTIVITIES_HIDE"};

// The server's replies.
inline constexpr zarn::Event<pb::viscosity::onGetLoginList> EVENT_ACTIVITIES_LOGINLIST{
    "Event.EVENT_ACTIVITIES_LOGINLIST"};
inline constexpr zarn::Event<pb::viscosity::onAccept7Login> EVENT_ACTIVITIES_ONACCEPT7{
    "Event.EVENT_ACTIVITIES_ONACCEPT7"};
inline constexpr zarn::Event<pb::viscosity::onGetEnergyList> EVENT_ACTIVITIES_ENERGYLIST{
    "Event.EVENT_ACTIVITIES_ENERGYLIST"};
inline constexpr zarn::Event<pb::viscosity::OnAcceptloginEnergy> EVENT_ACTIVITIES_ONACCEPTENERGY{
    "Event.EVENT_ACTIVITIES_ONACCEPTENERGY"};
inline constexpr zarn::Event<pb::viscosity::OnGetLevelGiftList> EVENT_ACTIVITIES_ON_GETLVGIFTLIST{
    "Event.EVENT_ACTIVITIES_ON_GETLVGIFTLIST"};
inline constexpr zarn::Event<pb::viscosity::OnAcceptLvGift> EVENT_ACTIVITIES_ON_ACCEPTLVGIFT{
    "Event.EVENT_ACTIVITIES_ON_ACCEPTLVGIFT"};
inline constexpr zarn::Event<pb::gift::OnActive> EVENT_ACTIVITIES_ACTIVATING{
    "Event.EVENT_ACTIVITIES_ACTIVATING"};
// The body says whether the day's diamonds were given.
inline constexpr zarn::Event<bool> EVENT_ACTIVITIES_ONACCEPT_MONTH_CARD{
    "Event.EVENT_ACTIVITIES_ONACCEPT_MONTH_CARD"};

// Whether the seven-day event and the limited gift are on.
inline constexpr zarn::Event<bool> EVENT_ACTIVITY_ON_ISOPEN{"Event.EVENT_ACTIVITY_ON_ISOPEN"};
inline constexpr zarn::Event<OnlineReward> EVENT_ACTIVITY_ON_ONLINE_REWARD{
    "Event.EVENT_ACTIVITY_ON_ONLINE_REWARD"};

// What the window reports to its controller.
inline constexpr zarn::Event<> EVENT_ACTIVITIES_CLICK_MONTH_CARD{"Event.EVENT_ACTIVITIES_CLICK_MONTH_CARD"};

// The windows behind the main screen's row of activity buttons.
inline constexpr zarn::Event<> EVENT_ACTIVITY_FENGCE_SHOW{"Event.EVENT_ACTIVITY_FENGCE_SHOW"};
inline constexpr zarn::Event<WeekActivityShow> EVENT_ACTIVITY_WEEK_SHOW{"Event.EVENT_ACTIVITY_WEEK_SHOW"};
inline constexpr zarn::Event<SevenDayShow> EVENT_ACTIVITY_SEVEN_DAY_SHOW{
    "Event.EVENT_ACTIVITY_SEVEN_DAY_SHOW"};
inline constexpr zarn::Event<LimitGiftShow> EVENT_ACTIVITY_LIMIT_GIFT_SHOW{
    "Event.EVENT_ACTIVITY_LIMIT_GIFT_SHOW"};

}  // namespace Event
