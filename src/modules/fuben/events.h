#pragma once

#include <cstdint>
#include <vector>

#include "config/kinds.h"
#include "data/reward.h"
#include "zarn/event.h"

namespace pb::copy {
class onStart;
class OnShowStarReward;
}  // namespace pb::copy

struct ChosenCopy {
  int id = 0;
};

struct CopyConsent {
  int copy_id = 0;
  const pb::copy::onStart* reply = nullptr;
};

struct CopyRetcode {
  int retcode = 0;
};

struct SweepResult {
  std::int64_t expr = 0;  // experience
  std::vector<data::Reward> reward_list;
};

// The places of a team beside the hero.
inline constexpr int POS_PLAYED_MERCENARY2 = 2, POS_PLAYED_MERCENARY3 = 3, POS_PLAYED_SPIRIT = 4;

struct DeploySlot {
  int type = 0;  // the team: TYPE_COPY_NORMAL or TYPE_COYP_PLUNDER
  int pos = 0;
  int id = 0;  // a card, a spirit, or 0 for nobody
};

namespace Event {

inline constexpr zarn::Event<> EVENT_COPY_ONGETLIST{"Event.EVENT_COPY_ONGETLIST"};  // opens the world map
inline constexpr zarn::Event<ChosenCopy> EVENT_COPY_CHOOSEPANE_SHOW{"Event.EVENT_COPY_CHOOSEPANE_SHOW"};
inline constexpr zarn::Event<> EVENT_COPY_HIDE{"Event.EVENT_COPY_HIDE"};
inline constexpr zarn::Event<> EVENT_COPY_TO_FIGHT{"Event.EVENT_COPY_TO_FIGHT"};  // the battle takes over
inline constexpr zarn::Event<ChosenCopy> EVENT_COPY_COMPLETE{"Event.EVENT_LEVEL_COMPLETE"};  // and settled

// Replies. What they say of counters and cooldowns is in the model by then.
inline constexpr zarn::Event<> EVENT_COPY_ONSELECT{"Event.EVENT_COPY_ONSELECT"};
inline constexpr zarn::Event<CopyConsent> EVENT_COPY_CAN_ENTER{"Event.EVENT_COPY_CAN_ENTER"};
inline constexpr zarn::Event<CopyRetcode> EVENT_COPY_RELIVE{"Event.EVENT_COPY_RELIVE"};
inline constexpr zarn::Event<SweepResult> EVENT_COPY_ONHANGUP{"Event.EVENT_COPY_ONHANGUP"};
inline constexpr zarn::Event<> EVENT_COPY_ONCOSTRESETHANGUPTIMES{"Event.EVENT_COPY_ONCOSTRESETHANGUPTIMES"};
inline constexpr zarn::Event<> EVENT_COPY_ONBUYCHALLENGETIMES{"Event.EVENT_COPY_ONBUYCHALLENGETIMES"};
inline constexpr zarn::Event<pb::copy::OnShowStarReward> EVENT_COPY_ONSTARREWARD{
    "Event.EVENT_COPY_ONSTARREWARD"};
inline constexpr zarn::Event<CopyRetcode> EVENT_COPY_ONGETSTARREWARD{"Event.EVENT_COPY_ONGETSTARREWARD"};

inline constexpr zarn::Event<std::vector<DeploySlot>> EVENT_DEPLOY_ONGET{"Event.EVENT_DEPLOY_ONGET"};
inline constexpr zarn::Event<DeploySlot> EVENT_DEPLOY_ONGETDM{"Event.EVENT_DEPLOY_ONGETDM"};  // a card
inline constexpr zarn::Event<DeploySlot> EVENT_DEPLOY_ONGETDS{"Event.EVENT_DEPLOY_ONGETDS"};  // a spirit
inline constexpr zarn::Event<DeploySlot> EVENT_DEPLOY_ONDELD{"Event.EVENT_DEPLOY_ONDELD"};    // nobody

// From the copy window.
inline constexpr zarn::Event<ChosenCopy> EVENT_COPY_CLICK{"Event.EVENT_COPY_CLICK"};  // the fight button
inline constexpr zarn::Event<ChosenCopy> EVENT_COPY_SWEEP_SHOW{"Event.EVENT_COPY_SWEEP_SHOW"};

}  // namespace Event
