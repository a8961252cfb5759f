#pragma once

#include <vip.pb.h>

#include "message/service.h"

// Speaks to the game server about the gifts for VIPs.
class VipService : public BaseService {
 public:
  VipService() { accept<pb::vip::onQueryVipGiftDaily>(); }

  void QueryVipGiftDaily() { request(pb::vip::QueryVipGiftDaily()); }
};

inline constexpr The<VipService> vipService;
