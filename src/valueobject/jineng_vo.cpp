#include "valueobject/jineng_vo.h"

#include <common.pb.h>

#include "formula/skill.h"
#include "zarn/log.h"
#include "zarn/say.h"

static const data::SkillRow* skillRow(int id) {
  // Static, because rows are held by pointer and this one must outlive the call.
  static const data::SkillRow unknown{.name = "拍击", .icon = 238, .base = 10};
  if (const data::SkillRow* row = data::skill_base().find(id)) return row;
  vellog("id %s not found in skillvo", id);
  return &unknown;
}

Vo_Jineng_Class::Vo_Jineng_Class(int id, int level) : id(id), level(level), row(skillRow(id)) {}

void Vo_Jineng_Class::Update(const pb::Skill& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  if (!row) row = skillRow(id);
}

double Vo_Jineng_Class::GetFactor() const { return formula::skill_factor(row->base, row->par, level); }
double Vo_Jineng_Class::GetNextFactor() const {
  return formula::skill_factor(row->base, row->par, level + 1);
}
double Vo_Jineng_Class::GetExploits() const { return formula::skill_exploits(level); }

// Level 90 gives 3400 + 120 * 30 = 7000; up to level 80 the formula for heroes applies.
double Vo_Jineng_Class::GetPower() const {
  // Here, unlike in a hero's power, levels beyond 80 count.
  return level > 80 ? 3400 + 120.0 * (level - 60) : formula::role_active_skill_power_new(level);
}

// The factor is a fraction, and the text gets it as percent: 1.5 becomes 150.
std::string Vo_Jineng_Class::GetFullDesc() const { return say(row->desc, GetFactor() * 100); }
std::string Vo_Jineng_Class::GetIcon() const { return zarn::format("ui_icon_skills_%s.png", row->icon); }
