#include "modules/yindao/jumps.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <ranges>
#include <set>

#include "data/unlock.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/yaosai/yaosai_m.h"
#include "modules/yongbing/yongbing_m.h"

namespace {

using Condition = data::GuideCondition;

int numberIn(const std::string& text) {
  int number = 0;
  std::from_chars(text.data(), text.data() + text.size(), number);
  return number;
}

bool isSkillAbove(const Condition& condition) {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  const int slot = numberIn(condition.what);
  if (slot < 1 || slot > std::ssize(hero.row->skill_open)) return false;
  const auto skill = hero.skills.find(hero.row->skill_open[slot - 1]);
  return skill != hero.skills.end() && skill->second.level > condition.level;
}

bool isEquipAbove(const Condition& condition) {
  static const std::map<std::string, int> kSlots{{"weapons", TYPE_EQUIP_WEAPON},
                                                 {"helmet", TYPE_EQUIP_HELMET},
                                                 {"clothes", TYPE_EQUIP_CLOTH},
                                                 {"device", TYPE_EQUIP_ACCESSORIES},
                                                 {"shoes", TYPE_EQUIP_SHOES}};
  const Equips& worn = roleModel->GetCurrentRole().equips;
  const auto slot = kSlots.find(condition.what);
  const auto piece = slot == kSlots.end() ? worn.end() : worn.find(slot->second);
  return piece != worn.end() && piece->second.level > condition.level;
}

ManorRecord building(const Condition& condition) {
  const auto key = manorOfKey(condition.what);
  return key ? manorModel->record(*key) : ManorRecord{};
}

bool isBestCardDeployed(const Condition&) {
  const int best = mercenaryModel->GetMaxPower().uid;
  return best != 0 && (best == roleModel->GetMercenaryFirst() || best == roleModel->GetMercenarySecond());
}

bool isAnyCardDeployed(const Condition&) {
  return roleModel->GetMercenaryFirst() != 0 || roleModel->GetMercenarySecond() != 0;
}

// The copies themselves are not known before the map has been open, but the functions that they open are.
bool isCopyWon(const Condition& condition) {
  const int copy = numberIn(condition.what);
  const auto tells = [copy](int group) {
    const data::FunctionOpenRow* row = data::function_open().find(group);
    return row && row->finish_copy >= copy;
  };
  return copyModel->IsCopyStar(copy) || std::ranges::any_of(funcModel->GetFuncLists(), tells);
}

// Of a card of the lottery box that is open.
bool drawCosts(const Condition& condition) {
  const DrawCard* card = shopModel->card(numberIn(condition.what));
  return card && card->countdown() > 0;
}

bool anyInFortress(const Condition& condition, bool (*test)(const fortress::Building&, int level)) {
  return std::ranges::any_of(
      defenceModel->grid().buildings() | std::views::values, [&](const auto& building) {
        return building.kind == numberIn(condition.what) && test(building, condition.level);
      });
}

// One that works on that level counts, too.
bool fortressHas(const Condition& condition) {
  return anyInFortress(condition, [](const fortress::Building& building, int level) {
    return building.level + (building.isWorking() ? 1 : 0) >= level;
  });
}

// The tutorial points at those of the first screen only.
bool fortressLacks(const Condition& condition) {
  return !anyInFortress(condition, [](const fortress::Building& building, int level) {
    return building.level == level && building.cell.screen() == 1;
  });
}

bool holds(const Condition& condition, const Whereabouts& where) {
  static const std::map<std::string, bool (*)(const Condition&)> kTests{
      {"pass_copy", isCopyWon},
      {"skill_level_more", isSkillAbove},
      {"equip_level_more", isEquipAbove},
      {"buliding_level_more", [](const Condition& c) { return building(c).level > c.level; }},
      {"buliding_level_less", [](const Condition& c) { return building(c).level < c.level; }},
      {"buliding_upgrade",
       [](const Condition& c) { return building(c).level == c.level && building(c).remain > 0; }},
      {"buliding_upgrade_not",
       [](const Condition& c) { return building(c).level == c.level && building(c).remain <= 0; }},
      {"hero_level_more", [](const Condition& c) { return roleModel->GetCurrentRole().level > c.level; }},
      {"hero_level_less", [](const Condition& c) { return roleModel->GetCurrentRole().level < c.level; }},
      {"best_hero_play", isBestCardDeployed},
      {"any_hero_play", isAnyCardDeployed},
      {"fortress_has", fortressHas},
      {"fortress_lacks", fortressLacks},
      {"draw_costs", drawCosts}};
  static const std::set<std::string> kNever{"defense_level_number_more", "defense_upgrade",
                                            "defense_upgrade_not",       "drink_stage",
                                            "best_equip_not_upgrade",    "cool_down_time"};

  if (condition.kind == "in_ui") return condition.what == where.screen || condition.what == where.copyMapType;
  const auto test = kTests.find(condition.kind);
  return test != kTests.end() ? test->second(condition) : !kNever.contains(condition.kind);
}

}  // namespace

std::optional<int> jumpFrom(const data::GuideRow& step, const Whereabouts& where) {
  for (std::size_t i = 0; i < step.jump_condition.size(); ++i) {
    if (std::ranges::all_of(step.jump_condition[i], [&](const Condition& one) { return holds(one, where); }))
      return step.jump_node[i];
  }
  return {};
}
