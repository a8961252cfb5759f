/*
 * Builds a monster from two tables, one for its kind and one for its strength. The strength's
 * attributes replace the whole Attributes part, so skill points and revise are set after them.
 */
#include "valueobject/guaiwu_vo.h"

Vo_Guaiwu_Class::Vo_Guaiwu_Class(int kind, int attributes)
    : row(rowOf(data::monster_base(), kind, "id %s not found in monstervo")) {
  const data::MonsterAttrRow& strength =
      *rowOf(data::monster_attr_config(), attributes, "id %s not found in monstervo");
  Attributes::operator=(statsOf(strength));
  sp = maxsp = kMaxSp;
  revise = row->revise;
  id = kind;
  level = strength.level;
  isboss = strength.isboss;
  type = strength.type;
  zoom = strength.zoom;
  takeRow(*row);
  // At zoom 150 a range of 200 becomes 300. This has to follow takeRow, which may set the ranges
  // and the look.
  attack_range = attack_range * zoom / 100;
  guard_range = guard_range * zoom / 100;
  takeBody(GetAvatarName(), zoom);
  learnSkills();
}
