/*
 * Reads the tables of body measures, hit forces and dress-up looks. Most rows are copied column by
 * column; a dress-up row is instead built from its sheet, look and parts.
 */
#include "data/body.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, BodyRow& row) {
  in("id", row.id)("height", row.height)("width", row.width)("weight", row.weight);
}

static void read(Cells& in, AttackForce& row) { in("id", row.id)("force", row.force); }

static void read(Cells& in, HitForceRow& row) { in("id", row.id)("states", row.states); }

// A sheet "soldier_h" holds frames of the folder "soldier", one for each part that a look covers:
// "soldier/s_soldier_1001_head_3.png" for the head of look 3.
static void read(Cells& in, DressupRow& row) {
  std::string sheet;
  std::vector<std::string> parts;
  int look = 0;
  in("id", row.id)("avatar", row.avatar)("name", row.name)("sheet", sheet)("look", look)("parts", parts);
  row.resource = {sheet};
  // Cuts at the last "_h", so "soldier_h" gives "soldier"; a name without it is kept whole.
  const std::string folder = sheet.substr(0, sheet.rfind("_h"));
  for (const auto& part : parts) {
    const std::string image = row.avatar + "_" + part;
    // Pairs the avatar's own image with the look's: for s_soldier_1001, part head and look 3,
    // "s_soldier_1001/s_soldier_1001_head.png" goes with "soldier/s_soldier_1001_head_3.png".
    row.info.push_back(
        {row.avatar + "/" + image + ".png", folder + "/" + image + "_" + std::to_string(look) + ".png"});
  }
}

const Table<BodyRow>& height_width() { return tables->get<BodyRow>("height_width"); }
const Table<HitForceRow>& character_hit_force() { return tables->get<HitForceRow>("character_hit_force"); }
const Table<HitForceRow>& default_hit_force() { return tables->get<HitForceRow>("default_hit_force"); }
// Uses a Tables of its own instead of the shared one. That temporary ends with the statement, so
// the result is returned by value and not by reference.
Table<HitForceRow> reread_character_hit_force() { return Tables().get<HitForceRow>("character_hit_force"); }
const Table<DressupRow>& dressup_base() { return tables->get<DressupRow>("dressup_base"); }

}  // namespace data
