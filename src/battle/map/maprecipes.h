#pragma once

#include <string>
#include <vector>

#include "battle/map/maplayout.h"
#include "data/table.h"

// The tables from which maps are generated.

// Pieces of scenery from one end of a layer to the other.
struct SceneryBand {
  std::vector<std::string> frames;
  Size size;       // of the smallest of them
  float foot = 0;  // of its lower edge, from the floor
  float scale = 1;
  std::vector<float> gap;  // the least and the most between two pieces; empty for tiles that join
  int rows = 1;            // of tiles, one above the other
};

// How the maps of one land look. `id` is its row of copy_map_base. The bands of a layer are listed from back
// to front.
struct LandRow {
  int id = 0;
  float height = 0;
  int hills = 0, ledges = 0;  // the chance of each on a free stretch of ground, in percent
  std::vector<SceneryBand> back_scene, middle_mid_scene, middle_front_scene, middle_scene, front_scene;
};

// Who is met in a copy. The first kind is the most common.
struct LineupRow {
  int id = 0;
  std::vector<int> kinds;  // rows of monster_base
  bool plain = false;      // without locked stretches and spawn portals
  float apart = 0;         // from one group to the next, at the most
};

// How a kind of monster appears on a map.
struct PackRow {
  int id = 0;    // row of monster_base
  int role = 0;  // row of monster_role
  int count = 0;
};

// Sprites at even distances, written by hand.
struct SpriteRun {
  std::vector<std::string> frames;  // used in turn
  int count = 1;
  std::vector<float> x, y;  // one value, or the two ends of a range
  MapSprite look;           // scale, flips and rotation
};

// The hand-written parts of some maps. The generator adds whatever they leave out.
struct MapPartRow {
  std::string id;
  std::vector<std::string> maps;  // "1001_2"
  bool complete = false;          // nothing is added to these maps
  bool continued = false;  // the generator adds to the scenery of this part instead of leaving it as it is
  MapLayout layout;        // all but the scenery
  std::vector<SpriteRun> back_scene, middle_mid_scene, middle_front_scene, middle_scene, front_scene;
};

const data::Table<LandRow>& map_land();
const data::Table<LineupRow>& map_lineup();
const data::Table<PackRow>& map_pack();
const data::Table<MapPartRow>& map_part();
