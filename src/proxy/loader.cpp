/*
 * Works out which skeletons and sheets a battle needs and asks resourceProxy for them.
 * LoadBattlefield() walks through the cast and leaves each map, unit and set of effects to the
 * smaller functions, which can also be called alone. Effects are looked up by a key: an avatar, a
 * dress-up, a mercenary's id or the kind of battle. The same name may be asked for repeatedly,
 * since resourceProxy takes it only once.
 */
#include "proxy/loader.h"

#include <cstdlib>
#include <cstring>

#include "data/battle_effects.h"
#include "proxy/resourceproxy.h"
#include "valueobject/korrin_vo.h"
#include "valueobject/yongbing_xin_vo.h"

namespace loader {

static constexpr const char* kMercenary = "mercenary_";  // before the kind, in the key of a character

static void load(const std::vector<std::string>& skeletons) {
  for (const auto& skeleton : skeletons) resourceProxy->LoadCharacterResource(skeleton);
}

// An owner without a row simply has no effects.
static void loadEffects(const std::string& owner) {
  if (const auto* row = data::battle_effects().find(owner)) load(row->effects);
}

static void loadFigure(const std::string& avatar) {
  if (avatar.empty()) return;
  load({avatar});
  loadEffects(avatar);
}

void LoadBattlefield(const BattleCast& cast) {
  for (const auto* map : cast.maps) LoadMap(map->name, map->num);
  if (cast.role) LoadUnit(*cast.role);
  if (cast.role && cast.isGiant) {
    // The giant is built from the hero for the moment of this call, so that it goes the same way
    // as any other unit.
    LoadUnit(Vo_Korrin_Class(*cast.role));
    load({"effect_shapeshift"});
  }
  for (const auto* unit : cast.units) LoadUnit(*unit);
  if (cast.isFight) LoadFightEffects();
  if (cast.isPlunder) LoadPlunderEffects();
  if (cast.isFight || cast.isPlunder) LoadCommonEffects();
}

void LoadMap(const std::string& name, int num) {
  resourceProxy->LoadResourceByModule("battlefield");
  resourceProxy->LoadMapResource(name, num);
}

void LoadJoystick() { resourceProxy->LoadResourceByModule("joystick"); }

void LoadUnit(const BattleUnit& unit) {
  loadFigure(unit.GetAvatarName());
  // A mercenary can have effects of its own besides those of its avatar, under a key such as
  // "mercenary_1006".
  if (dynamic_cast<const Mercenary*>(&unit)) loadEffects(kMercenary + std::to_string(unit.id));
  if (!unit.dressup) return;
  load(unit.dressup->resource);
  loadEffects(unit.dressup->name);
}

void LoadCharacter(const std::string& key) {
  if (!key.starts_with(kMercenary)) return loadFigure(key);
  // Skips the ten characters of the prefix: "mercenary_1006" gives 1006. Text that is no number
  // gives 0, and an id without a row loads nothing.
  const int id = std::atoi(key.c_str() + std::strlen(kMercenary));
  if (data::mercenary_all_base().find(id)) LoadUnit(Vo_YongbingXin_Class(id));
}

void LoadFightEffects() { loadEffects("fight"); }
void LoadPlunderEffects() { loadEffects("plunder"); }
void LoadCommonEffects() { loadEffects("common"); }

}  // namespace loader
