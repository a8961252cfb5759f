/*
 * Computes the figures that cards and windows show for a beast: attributes, aptitudes and
 * experience. The constructor joins the beast's own values with the rows of its kind and level,
 * and ofKind() makes up the details of a beast nobody owns, so that both go the same way.
 */
#include "modules/yaosai/spare/beastsheet.h"

#include "formula/mercenary.h"
#include "util/iconmanager.h"
#include "valueobject/kapai_vo.h"

using namespace IconManager;

BeastSheet::BeastSheet(const BeastDetails& beast)
    : kind(*Vo_Kapai_Class(beast.id).row),
      aptitudes{{{"生命资质", GetHp(), beast.hp_aptitude},
                 {"攻击资质", GetNormalAttack(), beast.attack_aptitude},
                 {"防御资质", GetNormalDefence(), beast.defence_aptitude},
                 {"抗性资质", GetResist(), beast.resist_aptitude}}},
      expCap(formula::beast_level_exp(kind.quality, beast.level + 1)),
      materialExp(formula::beast_material_exp(kind, beast.exp)) {
  // The level must have a row, as it is dereferenced unchecked.
  const data::BeastLevel& base = *Row(data::defense_beast_attribute_info().find(beast.level));
  // An attribute is the aptitude times the level's base: 1.2 with a base of 500 gives 600. Attack
  // and defence aptitudes each count twice, for normal and for skill values.
  attributes = {{{"生命", GetHp(), beast.hp_aptitude * base.hp},
                 {"抗性", GetResist(), beast.resist_aptitude * base.resist},
                 {"普通攻击", GetNormalAttack(), beast.attack_aptitude * base.normal_attack},
                 {"普通防御", GetNormalDefence(), beast.defence_aptitude * base.normal_defence},
                 {"技能攻击", GetSkillAttack(), beast.attack_aptitude * base.skill_attack},
                 {"技能防御", GetSkillDefence(), beast.defence_aptitude * base.skill_defence}}};
}

BeastDetails BeastSheet::ofKind(int kind, int level) {
  const data::BeastRow& row = *Vo_Kapai_Class(kind).row;
  const formula::Aptitudes gifts{row.hp_aptitude, row.attack_aptitude, row.defence_aptitude,
                                 row.resist_aptitude};
  // The values follow the field order of BeastDetails. The power is that of level 1 even when
  // another level is passed.
  return {
      kind,         level,         0,           static_cast<int>(formula::get_power(1, 1, gifts)), gifts.hp,
      gifts.attack, gifts.defence, gifts.resist};
}
