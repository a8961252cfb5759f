#pragma once

#include <plunder.pb.h>

#include "message/service.h"

// Speaks to the game server about plunder.
class PlunderService : public BaseService {
 public:
  void delTmpPlunder() { request(pb::plunder::delTmpPlunder()); }  // lets go of the rival who was found last
};

inline constexpr The<PlunderService> plunderService;
