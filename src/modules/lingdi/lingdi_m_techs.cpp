// What the two institutes have researched, and whom the tavern has unlocked.
#include <common.pb.h>

#include <algorithm>

#include "formula/military.h"
#include "modules/lingdi/lingdi_m.h"

// Makes a tech that the server has not sent, by filling a message and passing it through the
// class's own Update().
template <class Tech>
static Tech newTech(int id, int level, int remain) {
  pb::Tech message;
  message.set_id(id);
  message.set_level(level);
  message.set_remain(remain);
  Tech tech;
  tech.Update(message);
  return tech;
}

// The military institute's base row lists its techs as children; being in that list is what makes
// a tech military.
static bool isMilitary(int tech) {
  return Row(data::manor_base().find(namesOf(Manor::Medical).server))->child.find(tech) != nullptr;
}

// Looks among the researched techs first, military before plunder. An id not found there gives a
// tech of level 0 in the class of its institute, so callers can show it and ask for its next cost.
// An id that no table knows gives an empty Vo_Lueduo_Class.
InstituteTech ManorModel::tech(int id) const {
  if (const auto known = state_.military.find(id); known != state_.military.end()) return known->second;
  if (const auto known = state_.plunder.find(id); known != state_.plunder.end()) return known->second;
  if (isMilitary(id)) return newTech<Vo_Xueyuan_Class>(id, 0, 0);
  return data::tech(id) ? newTech<Vo_Lueduo_Class>(id, 0, 0) : Vo_Lueduo_Class();
}

bool ManorModel::isManorWorking(Manor institute) const {
  // The last second counts as finished already, so a tech with 1 left does not keep the institute
  // busy.
  const auto runs = [](const auto& entry) { return entry.second.remain > 1; };
  return institute == Manor::Medical ? std::ranges::any_of(state_.military, runs)
                                     : std::ranges::any_of(state_.plunder, runs);
}

// Finds the player's own tech for a kind of fortress. The result is empty when the tech is unknown
// or still at level 0.
std::optional<Vo_Xueyuan_Class> ManorModel::CreateMilitaryVo(int fortressKind) const {
  const auto known = state_.military.find(formula::militaryTechFor(fortressKind));
  if (known == state_.military.end() || known->second.level <= 0) return {};
  return known->second;
}

// Unlike CreateMilitaryVo(), this ignores what the player has researched and makes the tech at
// level 1. An id of 0 means that no tech belongs to this kind of fortress.
std::optional<Vo_Xueyuan_Class> ManorModel::CreateMilitaryVoByBuildId(int fortressKind) {
  const int id = formula::militaryTechFor(fortressKind);
  if (id == 0) return {};
  return newTech<Vo_Xueyuan_Class>(id, 1, 1);
}

// Hands the formula a plain map from tech id to level, so that the calculation itself needs
// nothing from the model.
double ManorModel::GetMilitaryTech(int fortressKind) const {
  formula::MilitaryTechs techs;
  for (const auto& [id, tech] : state_.military) techs.levels[id] = tech.level;
  return techs.GetMilitaryTech(fortressKind);
}

std::vector<int> ManorModel::getMercenaryId(bool all) const {
  std::vector<int> mercenaries;
  for (const data::ManorLevel& step : data::manor_levels(namesOf(Manor::HeroAltar).server))
    if (all || step.id <= level(Manor::HeroAltar)) mercenaries.push_back(step.unlock);
  return mercenaries;
}

// True means that getMercenaryId() lists the mercenary, so despite the name it does not mean
// locked.
bool ManorModel::IsMercenaryLock(int mercenary) const {
  return std::ranges::count(getMercenaryId(), mercenary) > 0;
}

std::string ManorModel::getTechImg(int tech) {
  const std::string& icon = Row(data::tech(tech))->icon;
  // The two institutes have separate sets of pictures. Plunder names put a 0 before the icon: "3"
  // becomes technology03.
  return isMilitary(tech) ? zarn::format("ui_icon_territory_defense_%s.png", icon)
                          : zarn::format("ui_icon_territory_technology0%s.png", icon);
}
