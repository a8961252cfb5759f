/*
 * Reads the order of the skills and their records from the current hero, so it has no copy to
 * refresh.
 */
#include "modules/jineng/jineng_m.h"

#include "modules/juese/juese_m.h"

std::vector<int> SkillModel::GetSkill_open() const { return roleModel->GetCurrentRole().row->skill_open; }

const Vo_Jineng_Class* SkillModel::GetSkillId(int id) const {
  const auto& skills = roleModel->GetCurrentRole().skills;
  const auto found = skills.find(id);
  return found == skills.end() ? nullptr : &found->second;
}
