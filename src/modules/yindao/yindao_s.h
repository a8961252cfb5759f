#pragma once

#include "message/service.h"

// The namespace "guide": tells the server which steps of the tutorial are passed.
class GuideService : public BaseService {
 public:
  GuideService();

  void reqFinishNode(int node);  // is not repeated if it gets lost
};

inline constexpr The<GuideService> guideService;
