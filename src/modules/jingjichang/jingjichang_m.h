#pragma once

#include "zarn/model.h"

// Where the player stands in the arena.
class ColiseumModel : public BaseModel {
 public:
  int GetBadgeRemainTime() const { return badgeRemain_; }  // seconds
  void SetBadgeRemainTime(int seconds) { badgeRemain_ = seconds; }

  void clear() override { badgeRemain_ = 0; }

 private:
  int badgeRemain_ = 0;
};

inline constexpr The<ColiseumModel> coliseumModel;
