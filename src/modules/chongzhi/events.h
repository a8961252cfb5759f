#pragma once

#include <string>

#include "zarn/event.h"

namespace pb::recharge {
class OnGetRechargeStatus;
}

// An order of the server, with the product that it is for.
struct RechargeOrder {
  std::string item, order_id, inform_call_url;
  int cost = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_RECHARGE_OPEN_RECHARGE_PANE{"Event.EVENT_RECHARGE_OPEN_RECHARGE_PANE"};
inline constexpr zarn::Event<> EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE{
    "Event.EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE"};
inline constexpr zarn::Event<pb::recharge::OnGetRechargeStatus> EVENT_RECHARGE_UPDATE_RECHARGE_PANE{
    "Event.EVENT_RECHARGE_UPDATE_RECHARGE_PANE"};
inline constexpr zarn::Event<RechargeOrder> EVENT_RECHARGE_ON_READY_PAY{"Event.EVENT_RECHARGE_ON_READY_PAY"};
inline constexpr zarn::Event<> EVENT_RECHARGE_ON_UPDATE_PAY_RESULT{
    "Event.EVENT_RECHARGE_ON_UPDATE_PAY_RESULT"};
// The server has told of the gift, which may be after the main screen was built.
inline constexpr zarn::Event<> EVENT_RECHARGE_GIFT_STATUS{"Event.EVENT_RECHARGE_GIFT_STATUS"};
// The body says whether the gift was given.
inline constexpr zarn::Event<bool> EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD{
    "Event.EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD"};

// What the window reports to its controller: the product that was tapped, or the way to the VIP screen.
inline constexpr zarn::Event<int> EVENT_RECHARGE_OP_CLICK_ITEM{"Event.EVENT_RECHARGE_OP_CLICK_ITEM"};
inline constexpr zarn::Event<> EVENT_RECHARGE_OP_CLICK_VIPBTN{"Event.EVENT_RECHARGE_OP_CLICK_VIPBTN"};

}  // namespace Event
