#pragma once

#include "formula/attributes.h"
#include "util/iconmanager.h"

// The five attributes of a card that its stars raise, and the rows that show each.
struct CardStat {
  Attribute value;
  const char *caption, *icon;
  const char *infoRow, *resultRow;  // in the info popup, and in the result of a star-up
};

inline constexpr CardStat kCardStats[] = {
    {&Attributes::normal_attack, "普通攻击", IconManager::GetNormalAttack(), "shuxing03", "shuxing01"},
    {&Attributes::skill_attack, "技能攻击", IconManager::GetSkillAttack(), "shuxing05", "shuxing02"},
    {&Attributes::normal_defence, "普通防御", IconManager::GetNormalDefence(), "shuxing02", "shuxing03"},
    {&Attributes::skill_defence, "技能防御", IconManager::GetSkillDefence(), "shuxing04", "shuxing04"},
    {&Attributes::maxhp, "生命", IconManager::GetHp(), "shuxing01", "shuxing05"},
};
