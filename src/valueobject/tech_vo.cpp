#include "valueobject/tech_vo.h"

#include <algorithm>

#include "formula/effect.h"
#include "zarn/say.h"

void InstituteTech::Update(const pb::Tech& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  if (message.has_remain()) remain = message.remain();
  row = data::tech(id);
  if (!row) throw zarn::Error(zarn::format("id %s not found in runevo", id));
}

std::optional<data::TechCost> InstituteTech::GetNextCost() const { return data::tech_cost(id, level + 1); }

double InstituteTech::GetEffect() const {
  const double effect = formula::effect(row->formula, std::max(level, 1), id);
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

std::string InstituteTech::GetFinalDesc() const { return say(row->desc, GetEffect()); }

std::string Vo_Xueyuan_Class::GetIcon() const {
  return zarn::format("ui_icon_territory_defense_%s.png", row->icon);
}
