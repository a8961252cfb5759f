#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// The sprite sheets of one kind of scenery: "map/senlin_01.plist" to `num`.
struct MapSheetsRow {
  int id = 0;
  std::string name;
  int num = 0;
  std::string remark;
  std::vector<int> shared;  // other rows that it needs as well
};

// Scenery of a battle map that belongs to no copy, by sub-map.
struct SpecialMapRow {
  int id = 0;
  std::vector<int> res_id;
};

const Table<MapSheetsRow>& copy_map_base();
const Table<SpecialMapRow>& special_map_base();

}  // namespace data
