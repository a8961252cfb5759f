#pragma once

#include <vector>

#include "valueobject/jineng_vo.h"
#include "zarn/model.h"

// The skills of the player's hero as the training camp lists them: in the order in which they open. The
// records are the hero's own.
class SkillModel : public BaseModel {
 public:
  static constexpr int kTopLevel = 80;

  void clear() override {}

  std::vector<int> GetSkill_open() const;
  const Vo_Jineng_Class* GetSkillId(int id) const;  // null when the hero lacks it
};

inline constexpr The<SkillModel> skillModel;
