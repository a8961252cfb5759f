#pragma once

#include <bag.pb.h>

#include <map>
#include <vector>

#include "config/rules.h"
#include "valueobject/daoju_vo.h"
#include "zarn/model.h"

// How many of each prop the player holds. An id that the table of props lacks is logged and skipped.
class BagModel : public BaseModel {
 public:
  int GetPropNum(int id) const;                     // 0 for one that was never held
  const Vo_Daoju_Class* GetPorp(int id) const;      // null for one that was never held
  std::vector<Vo_Daoju_Class> GetPropList() const;  // by id, with those that are used up

  void SetPropList(const pb::bag::OnGet& reply);
  void UpdateProp(int id, int count);
  void AddProp(int id, int count);
  void SubProp(int id, int count);

  // The potion that restores SP in a battle.
  int GetMpNum() const { return GetPropNum(kMpPotion); }
  void UpateMpNum(int count) { UpdateProp(kMpPotion, count); }
  int getMpRewardCount() const;  // SP from one; 0 when it was never held

  void clear() override { props_.clear(); }

 private:
  std::map<int, Vo_Daoju_Class> props_;
};

inline constexpr The<BagModel> bagModel;
