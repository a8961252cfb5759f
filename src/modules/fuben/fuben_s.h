#pragma once

#include "message/service.h"

// Speaks to the game server about copies.
class CopyService : public BaseService {
 public:
  CopyService();

  void reqGetList();  // the reply opens the world map
};

inline constexpr The<CopyService> copyService;
