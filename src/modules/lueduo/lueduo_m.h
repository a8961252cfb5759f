#pragma once

#include <player.pb.h>

#include "zarn/model.h"

// Where the player stands with plunder: whether somebody is raiding him, and when he may look for a rival.
class PlunderModel : public BaseModel {
 public:
  void SetPlunderInfo(const pb::player::Update::Plunder& info) { info_ = info; }
  void clear() override { info_.Clear(); }

  int getPlunderRemain() const { return info_.remain(); }  // seconds of the raid on him

  // Takes a second off that raid; false when there is none.
  bool CheckPlunderRemain() {
    if (info_.remain() <= 0) return false;
    info_.set_remain(info_.remain() - 1);
    return true;
  }

 private:
  pb::player::Update::Plunder info_;
};

inline constexpr The<PlunderModel> plunderModel;
