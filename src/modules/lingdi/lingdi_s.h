#pragma once

#include <manor.pb.h>

#include "message/service.h"

// What the game server tells of the player's territory.
class ManorService : public BaseService {
 public:
  ManorService();

  void Update(const pb::manor::Update& push);
};

inline constexpr The<ManorService> manorService;
