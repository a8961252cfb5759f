#pragma once

#include <vector>

#include "data/copy.h"
#include "data/map_sheets.h"
#include "valueobject/row.h"

namespace pb::copy {
class onGetList_Copy;
}

// A dungeon and the stars that the player has won there. It is fought in parts, counted from 1.
struct Vo_Fuben_Class {
  int copy_id = 1;
  int star = 0;

  Vo_Fuben_Class() = default;
  explicit Vo_Fuben_Class(int copy_id, int star = 0);
  void Update(const pb::copy::onGetList_Copy& message);

  const data::SubCopy* GetSubCopy(int sub) const;  // null when it has no such part
  int GetSubTotal() const { return static_cast<int>(row->map.size()); }
  bool IsTimeLimitedMode(int sub) const;
  int GetTimeLength(int sub) const;  // seconds, for a part that is limited in time

  // The sprite sheets of a part: its own scenery, and all that is needed together, the own first. `scenery`
  // is the one that the part's map names, 0 when it leaves that to the copy.
  Row<data::MapSheetsRow> GetResourceInfo(int sub, int scenery) const;
  std::vector<const data::MapSheetsRow*> GetMapResource(int sub, int scenery) const;

  Row<data::CopyRow> row;
};
