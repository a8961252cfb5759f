#pragma once

#include <recharge.pb.h>

#include "message/service.h"

// Speaks to the game server about orders, receipts and the gift for the first recharge.
class RechargeService : public BaseService {
 public:
  RechargeService();

  void GetRechargeStatus() { request(pb::recharge::GetRechargeStatus()); }
  void ReadyPay(int product);
  void UpdatePayResult();  // sends the player's kept receipts that are not on their way yet
  void AcceptFirstChargeGift();
};

inline constexpr The<RechargeService> rechargeService;
