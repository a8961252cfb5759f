#pragma once

#include <vector>

#include "message/service.h"

// Asks for the player's cards and for star-ups, each under the veil.
class MercenaryService : public BaseService {
 public:
  static constexpr int kStarUpDone = 1;  // the reply's code

  MercenaryService();

  void getMercenaryList();
  void upStar(int uid, const std::vector<int>& materials);  // a fresh list follows, whatever becomes of it
};

inline constexpr The<MercenaryService> mercenaryService;
