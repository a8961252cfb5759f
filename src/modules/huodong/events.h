#pragma once

#include <map>
#include <string>
#include <vector>

#include "zarn/event.h"

// The weekly activity window, on one of its tabs.
struct WeekActivityShow {
  struct Tier {
    int index = 0;
    bool able = false;  // can be claimed
  };
  std::vector<Tier> status;           // of the single payments
  std::string tab = "single_charge";  // or "acc_charge", "acc_cost", "online_reward"
};

// In these two, able is 1 for not yet, 2 for claimed and 3 for can be claimed.
struct SevenDayShow {
  std::map<int, int> able;  // by day
};
struct LimitGiftShow {
  int able = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_ACTIVITIES_SHOW{"Event.EVENT_ACTIVITIES_SHOW"};
inline constexpr zarn::Event<> EVENT_ACTIVITIES_HIDE{"Event.EVENT_ACTIVITIES_HIDE"};

// The windows behind the main screen's row of activity buttons.
inline constexpr zarn::Event<> EVENT_ACTIVITY_FENGCE_SHOW{"Event.EVENT_ACTIVITY_FENGCE_SHOW"};
inline constexpr zarn::Event<WeekActivityShow> EVENT_ACTIVITY_WEEK_SHOW{"Event.EVENT_ACTIVITY_WEEK_SHOW"};
inline constexpr zarn::Event<SevenDayShow> EVENT_ACTIVITY_SEVEN_DAY_SHOW{
    "Event.EVENT_ACTIVITY_SEVEN_DAY_SHOW"};
inline constexpr zarn::Event<LimitGiftShow> EVENT_ACTIVITY_LIMIT_GIFT_SHOW{
    "Event.EVENT_ACTIVITY_LIMIT_GIFT_SHOW"};

}  // namespace Event
