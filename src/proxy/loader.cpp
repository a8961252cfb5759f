#include "proxy/loader.h"

#include "data/battle_effects.h"
#include "proxy/resourceproxy.h"
#include "valueobject/korrin_vo.h"

namespace loader {

static void load(const std::vector<std::string>& skeletons) {
  for (const auto& skeleton : skeletons) resourceProxy->LoadCharacterResource(skeleton);
}

static void loadEffects(const std::string& owner) {
  if (const auto* row = data::battle_effects().find(owner)) load(row->effects);
}

void LoadBattlefield(const BattleCast& cast) {
  for (const auto* map : cast.maps) LoadMap(map->name, map->num);
  if (cast.role) LoadUnit(*cast.role);
  if (cast.role && cast.isGiant) {
    LoadUnit(Vo_Korrin_Class(*cast.role));
    load({"effect_shapeshift"});
  }
  for (const auto* unit : cast.units) LoadUnit(*unit);
  if (cast.isFight) loadEffects("fight");
  if (cast.isPlunder) loadEffects("plunder");
  if (cast.isFight || cast.isPlunder) loadEffects("common");
}

void LoadMap(const std::string& name, int num) {
  resourceProxy->LoadResourceByModule("battlefield");
  resourceProxy->LoadMapResource(name, num);
}

void LoadUnit(const BattleUnit& unit) {
  load({unit.GetAvatarName()});
  loadEffects(unit.GetAvatarName());
  if (dynamic_cast<const Mercenary*>(&unit)) loadEffects("mercenary_" + std::to_string(unit.id));
  if (unit.dressup) load(unit.dressup->resource);
}

void LoadJoystick() { resourceProxy->LoadResourceByModule("joystick"); }

}  // namespace loader
