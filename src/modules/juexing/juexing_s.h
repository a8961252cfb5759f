#pragma once

#include "message/service.h"

// Speaks the "giant" namespace. No request has a reply: what it changes, the server pushes.
class GiantService : public BaseService {
 public:
  GiantService();

  void Upgrade();
  void Transformers();     // the giant form begins
  void TransformersEnd();  // and ends, with the energy gained since
  void Condition();
};

inline constexpr The<GiantService> giantService;
