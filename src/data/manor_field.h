#pragma once

#include <string>
#include <vector>

#include "data/table.h"
#include "engine/geometry.h"

namespace data {

// Where a building stands on the territory's map. A tap counts within the size of its figure.
struct ManorSiteRow {
  std::string id;  // the building's key
  std::string figure;
  Point at;          // its feet
  std::string name;  // picture of its name
};

// A picture of the landscape, placed by the middle of its lower edge.
struct ManorSprite {
  std::string frame;
  Point at;
  float scale = 1;
  std::vector<std::string> moves;  // names of its motions
  Point way;                       // how far they take it ...
  double seconds = 0;              // ... in this time
};

// The layers of the landscape, from back to front. The buildings stand among the sprites of the last one.
struct ManorLayerRow {
  std::string id;
  float speed = 1;  // the share of the map's movement that it follows
  std::vector<ManorSprite> sprites;
};

const Table<ManorSiteRow>& manor_site();
const Table<ManorLayerRow>& manor_landscape();

}  // namespace data
