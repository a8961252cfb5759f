#pragma once

#include "message/service.h"

// The namespace "reslist": the player's guard beasts. The rest of the bag belongs to other features'
// services.
class ReslistService : public BaseService {
 public:
  ReslistService();

  void getBeastList();
  void getBeastInfo(int beast_id);
};

inline constexpr The<ReslistService> reslistService;
