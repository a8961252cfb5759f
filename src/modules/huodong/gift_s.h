#pragma once

#include <gift.pb.h>

#include <string>

#include "message/service.h"
#include "modules/huodong/events.h"
#include "zarn/facade.h"

// Redeems gift codes. A code is worth something, so it never reaches the log.
class GiftService : public BaseService {
 public:
  GiftService() {
    accept<pb::gift::OnActive>([](const auto& reply) { notify(Event::EVENT_ACTIVITIES_ACTIVATING, reply); });
  }

  void reqActivating(const std::string& gift_code) {
    pb::gift::Active active;
    active.set_gift_code(gift_code);
    requestInTurn<pb::gift::OnActive>(active);
  }
};

inline constexpr The<GiftService> giftService;
