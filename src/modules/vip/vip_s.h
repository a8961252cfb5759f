#pragma once

#include <vip.pb.h>

#include "message/service.h"
#include "modules/viplibao/events.h"
#include "zarn/facade.h"

// Speaks to the game server about the gifts for VIPs.
class VipService : public BaseService {
 public:
  VipService() {
    accept<pb::vip::onQueryVipGiftDaily>();
    accept<pb::vip::onReceiveDailyAward>(
        [](const auto& reply) { notify(Event::EVENT_VIPLIBAO_ONRECEIVE, reply.retcode()); });
  }

  // The lowest that is not taken.
  void AwardPrivilegePacks() { requestInTurn(pb::vip::AwardPrivilegePacks()); }
  void QueryVipGiftDaily() { request(pb::vip::QueryVipGiftDaily()); }
  void ReceiveDailyAward() { request(pb::vip::ReceiveDailyAward()); }
};

inline constexpr The<VipService> vipService;
