/*
 * Follows a tech's level and research time and puts its effect into the units that its description
 * uses. The institute named at construction decides which table the tech's row comes from.
 */
#include "valueobject/tech_vo.h"

#include <common.pb.h>

#include "formula/effect.h"
#include "zarn/say.h"

void InstituteTech::Update(const pb::Tech& message) {
  if (message.has_id()) id = message.id();
  // A level or a time below 0 leaves the old value, while 0 is taken over.
  if (message.has_level() && message.level() > -1) level = message.level();
  if (message.has_remain() && message.remain() > -1) remain = message.remain();
  row = rowOf(Row(data::manor_base().find(institute_))->child, id, "id %s not found in runevo");
}

std::optional<data::TechCost> InstituteTech::GetNextCost() const { return data::tech_cost(id, level + 1); }

// Takes the level as an argument, so another than the present one can be shown. For 201 an effect
// of 120 becomes 2; for 203 an effect of 0.15 becomes 15.
double InstituteTech::GetEffect(int at_level) const {
  const double effect = formula::effect(row->formula, at_level, id);
  switch (id) {
    case 201:
      return effect / 60;  // minutes
    case 203:
    case 204:
    case 1002:
    case 1004:
    case 1006:
    case 1008:
      return effect * 100;  // percent
    default:
      return effect;
  }
}

std::string InstituteTech::GetFinalDesc() const { return say(row->desc, GetEffect(level)); }

std::string Vo_Xueyuan_Class::GetIcon() const {
  return zarn::format("ui_icon_territory_defense_%s.png", row->icon);
}
