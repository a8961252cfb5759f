/*
 * Reads the sprite sheets of each kind of scenery and the scenery of special battle maps. A row
 * without `shared` gets an empty list and needs no others.
 */
#include "data/map_sheets.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, MapSheetsRow& row) {
  in("id", row.id)("name", row.name)("num", row.num)("remark", row.remark)("shared", row.shared, {});
}

static void read(Cells& in, SpecialMapRow& row) { in("id", row.id)("res_id", row.res_id); }

const Table<MapSheetsRow>& copy_map_base() { return tables->get<MapSheetsRow>("copy_map_base"); }
const Table<SpecialMapRow>& special_map_base() { return tables->get<SpecialMapRow>("special_map_base"); }

}  // namespace data
