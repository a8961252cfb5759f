/*
 * Collects the units of a fight into one BattleCast, skipping absent ones; its unit pointers are
 * borrowed, so the records must outlive it.
 */
#include "battle/fightdata.h"

#include "proxy/loader.h"

BattleCast FightData::cast() const {
  BattleCast cast{
      .maps = mapTable, .role = role.get(), .isGiant = isGiant, .isFight = isFight, .isPlunder = isPlunder};
  const auto add = [&cast](const BattleUnit* unit) {
    if (unit) cast.units.push_back(unit);
  };
  add(enemy.get());
  add(spirit.get());
  add(beast.get());
  for (const auto& mercenary : mercenarys) add(mercenary.get());
  for (const auto& placed : monster) add(placed.vo.get());
  for (const auto& placed : building) add(placed.vo.get());
  return cast;
}
