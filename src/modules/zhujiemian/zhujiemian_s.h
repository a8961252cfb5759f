/*
 * Sends the two requests about energy and takes in their replies; a caller such as SpendController
 * attaches its own reaction to a single call.
 */
#pragma once

#include <shop.pb.h>

#include "message/service.h"
#include "modules/juese/juese_m.h"

// Speaks to the game server about buying energy.
class MainGameService : public BaseService {
 public:
  MainGameService() {
    accept<pb::shop::OnGetBuyEnergyLeftTimes>();
    accept<pb::shop::onBuyEnergy>([](const auto& reply) {
      // Kept here so that the role model is updated by each purchase, whatever the caller does
      // with the reply.
      roleModel->SetEnerLeftTime(reply.left_time());
      roleModel->SetEnerBuyTime(reply.buy_time());
    });
  }

  void GetBuyEnergyLeftTimes() { request(pb::shop::GetBuyEnergyLeftTimes()); }
  void BuyEnergy() { requestInTurn<pb::shop::onBuyEnergy>(pb::shop::BuyEnergy()); }
};

inline constexpr The<MainGameService> mainGameService;
