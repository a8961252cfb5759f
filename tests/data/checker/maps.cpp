/*
 * Tests map layouts as a whole: that their sprites are in sheets that they load, that monsters and
 * loot have rows and stand within reach, and that the parts of a copy can be entered, left and
 * won. testMaps builds one MapCheck for each map of the copies, the special maps and the defence,
 * and runs its methods in turn. They share the list of findings, to which each adds its map's
 * numbers.
 */
#include <algorithm>

#include "battle/map/maprecipes.h"
#include "config/fortress.h"
#include "data/cells.h"
#include "data/copy.h"
#include "data/map_sheets.h"
#include "data/monster.h"
#include "data/random_copy.h"
#include "data/token.h"
#include "engine/files.h"
#include "judge.h"

namespace {

// The rules that one map must follow.
class MapCheck {
 public:
  // mapLayout is called here, so what it throws comes out of the constructor, inside the try of
  // testMaps. The layout is held by reference, not copied.
  MapCheck(Findings& findings, int folder, int sub)
      : findings_(findings), name_(zarn::format("map %d_%d: ", folder, sub)), map_(mapLayout(folder, sub)) {}

  // `sheets` tells the sheet of every frame.
  void frames(const data::Json& sheets, int fallback) {
    // The map's own resource goes before the one that the caller offers; 0 means that it has none.
    const data::MapSheetsRow* own = data::copy_map_base().find(map_.resource ? map_.resource : fallback);
    if (!own) return fault("has no sheets");
    std::vector<int> sets = own->shared;
    sets.push_back(own->id);
    std::set<std::string> loaded;
    // A shared set without a row is skipped, because Rules::ids reports it. A set with num 2 adds
    // the sheets _01 and _02.
    for (const int id : sets)
      if (const data::MapSheetsRow* set = data::copy_map_base().find(id))
        for (int i = 1; i <= set->num; ++i) loaded.insert(zarn::format("map/%s_%02d.plist", set->name, i));

    // A frame that frames.json doesn't know gets an empty sheet name, which is not among the
    // loaded ones, so it is reported as well.
    for (const auto* layer : {&map_.back_scene, &map_.middle_mid_scene, &map_.middle_front_scene,
                              &map_.middle_scene, &map_.behind_scene, &map_.cliffs, &map_.front_scene})
      for (const MapSprite& sprite : *layer)
        if (sprite.name != "undefined" && !loaded.contains(sheets.value(sprite.name, "")))
          fault(sprite.name + " is in none of its sheets");
  }

  void monsters() {
    for (const MapMonster& monster : map_.monster) {
      if (!data::monster_base().find(monster.monsterId))
        fault(zarn::format("no monster %d", monster.monsterId));
      if (!data::monster_attr_config().find(monster.attrId))
        fault(zarn::format("no attributes %d", monster.attrId));
      if (!map_.monsterenter.empty() && isBoss(monster)) fault("its waves would repeat the boss");
      reachable("a monster", monster.position);
    }
    for (const Point portal : map_.monsterenter) reachable("a spawn portal", portal);
    if (!map_.monsterenter.empty() && map_.monster.empty()) fault("has spawn portals and no monsters");
  }

  void loot() {
    for (const MapLoot& loot : map_.loot) {
      // Loot is named by a currency or by the number of a row in rand_copy_base. atoi makes 0 of a
      // word that is no number.
      const bool known = data::token_of_type(loot.resourceId) ||
                         data::rand_copy_base().find(std::atoi(loot.resourceId.c_str()));
      if (!known) fault("no loot is called " + loot.resourceId);
      reachable("loot", loot.position);
    }
  }

  void inCopy(const data::CopyRow& copy, int sub) {
    constexpr float kReopenedShortOf = 100;  // a region that opens leaves this much of the map closed
    // Parts are counted from 1, so the last one has the number of parts as its own. It needs no
    // exit, but has to hold the boss and something to win.
    const bool last = sub == std::ssize(copy.map);
    if (!last && !map_.transport) fault("has no exit portal");
    // On a map 2000 wide, an exit at 1900 passes and one at 1901 is a fault.
    if (map_.transport && map_.transport->x > map_.width - kReopenedShortOf)
      fault("its exit is out of reach");
    if (map_.transport) betweenWalls("its exit", *map_.transport);
    betweenWalls("the start", map_.startpoint.value_or(kDefaultStart));
    if (last && copy.boss_type && std::ranges::none_of(map_.monster, [&](const MapMonster& monster) {
          return monster.monsterId == copy.boss_type && isBoss(monster);
        }))
      fault("lacks the copy's boss");
    if (last && map_.monster.empty() && map_.loot.empty()) fault("can't be won");
  }

 private:
  static bool isBoss(const MapMonster& monster) {
    const data::MonsterAttrRow* row = data::monster_attr_config().find(monster.attrId);
    return row && row->isboss;
  }

  // A locked region opens only when all monsters are dead.
  void reachable(const std::string& what, Point place) {
    // The first two entries of region bound the part that is open at the start. Places on a bound
    // fail, too.
    const bool locked = map_.region.size() > 1;
    if (place.x <= (locked ? map_.region[0] : 0) || place.x >= (locked ? map_.region[1] : map_.width))
      fault(zarn::format("%s at x %s is outside the %s", what, place.x, locked ? "locked region" : "map"));
    betweenWalls(what, place);
  }

  void betweenWalls(const std::string& what, Point place) {
    for (const Outline& wall : map_.halfwall) {
      const float x = wall.front().x;
      // Only upright walls count, whose first and last points share an x. The product is positive
      // when the place is on the same side of the wall as the middle of the map. With a width of
      // 2000 and a wall at 200, a place at 300 gives 100 * 800 and passes, while one at 150 gives
      // -50 * 800 and fails.
      if (x == wall.back().x && (place.x - x) * (map_.width / 2 - x) <= 0)
        fault(zarn::format("%s at x %s is behind a wall", what, place.x));
    }
  }

  void fault(const std::string& text) { findings_.push_back(name_ + text); }

  Findings& findings_;
  std::string name_;
  const MapLayout& map_;
};

}  // namespace

void Judge::testMaps() {
  const auto sheets = data::Json::parse(files->read("resource/frames.json").value_or("{}"));
  // Without a copy the rules on exit, start and boss are left out. An exception ends the check of
  // its own map and lets the next go on.
  const auto check = [&](int folder, int sub, int fallback, const data::CopyRow* copy = nullptr) {
    try {
      MapCheck map(findings_, folder, sub);
      map.frames(sheets, fallback);
      map.monsters();
      map.loot();
      if (copy) map.inCopy(*copy, sub);
    } catch (const std::exception& fault) {  // many maps may lack the same row
      addOnce(fault.what());
    }
  };

  Rows<LineupRow>(findings_, "map_lineup", map_lineup())(COLUMN(kinds), [](int kind) {
    return map_pack().find(kind) ? "" : zarn::format("map_pack: no row for monster %d", kind);
  });
  // Filled while the copies are checked and read by the rule on map_part at the end, so that rule
  // must stay behind the loop.
  std::set<std::string> names;
  for (const data::CopyRow& copy : data::copy_config())
    for (int sub = 1; const data::SubCopy& part : copy.map) {
      names.insert(part.name);
      check(copy.id, sub, part.res_id, &copy);
      ++sub;
    }
  for (const data::SpecialMapRow& special : data::special_map_base())
    check(special.id, 1, special.res_id.at(0));
  // The screens are numbered from 1, and the first number without a layout ends the loop.
  for (int screens = 1; findMapLayout(DEFENCE_MAP_FOLDER, screens); ++screens)
    check(DEFENCE_MAP_FOLDER, screens, 0);

  Rows<MapPartRow>(findings_, "map_part", map_part())(
      COLUMN(maps), [&](const std::string& name) { return names.contains(name) ? "" : "no map " + name; });
}
