#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"

// One piece of scenery. Of a list, the first is drawn on top.
struct MapSprite {
  std::string name;  // a frame of the map's sheets; "undefined" hides this piece and all before it
  Point position;    // of its centre
  float scaleX = 1, scaleY = 1;
  bool isFlipX = false, isFlipY = false;
  float rotation = 0;  // degrees, clockwise

  bool operator==(const MapSprite&) const = default;
};

struct MapMonster {
  int monsterId = 0;  // row of monster_base
  int attrId = 0;     // row of monster_attr_config
  Point position;

  bool operator==(const MapMonster&) const = default;
};

struct MapLoot {
  std::string resourceId;  // "silver", "jewel", "element", or the id of a row of rand_copy_base
  Point position;
};

// An open line: the last point is not joined to the first.
using Outline = std::vector<Point>;

// A battle map. Coordinates are points from its lower left corner, with y upward.
struct MapLayout {
  int id = 0;  // not read: a map is known by the name of its file
  float width = 0, height = 0;
  int resource = 0;  // row of copy_map_base; 0 leaves the choice to the copy

  // Scenery, from the farthest layer to the one in front of the characters.
  std::vector<MapSprite> back_scene, middle_mid_scene, middle_front_scene, middle_scene, front_scene;
  // What stands behind the ground of a generated map and moves with it, and the cliffs at its ends.
  std::vector<MapSprite> behind_scene, cliffs;

  std::vector<MapMonster> monster;  // present at the start; waves are drawn from this list too
  std::optional<Point> startpoint;  // without one, the hero begins at kDefaultStart
  std::optional<Point> transport;   // the exit portal
  std::vector<Point> monsterenter;  // spawn portals
  std::vector<Outline> wall, platform, halfwall;
  std::vector<float> region;  // borders of the locked stretch, ascending; fewer than two lock nothing
  std::vector<MapLoot> loot;
};

inline constexpr Point kDefaultStart{0, 200};
inline constexpr int kArenaMapFolder = 10001;

// The map of a sub-copy, from 1. `folder` is a copy's id, kArenaMapFolder, or DEFENCE_MAP_FOLDER with the
// number of screens as `sub`. It is read from resource/data/map/FOLDER_SUB.json if there is such a file and
// generated otherwise, once a run. Null when there is no such map.
const MapLayout* findMapLayout(int folder, int sub);

// The same for a map that must exist: throws when it doesn't.
const MapLayout& mapLayout(int folder, int sub);
