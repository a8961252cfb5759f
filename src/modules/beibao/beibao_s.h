#pragma once

#include "message/service.h"

// Speaks to the game server about the player's props.
class BagService : public BaseService {
 public:
  BagService();

  void reqPropList();
  void reqUseProp(int prop_id, int use_num);  // a success is told by EVENT_EQUIP_USEPROP_SUCCESS
};

inline constexpr The<BagService> bagService;
