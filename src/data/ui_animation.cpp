/*
 * Reads rows of picture sequences and builds the file name of a single frame.
 */
#include "data/ui_animation.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, AnimationRow& row) {
  in("id", row.id)("num", row.num)("resource", row.resource, "");
  in("startname", row.startname)("time", row.time);
}

const Table<AnimationRow>& cfg_ui() { return tables->get<AnimationRow>("cfg_ui"); }

// Pads to two digits: 7 gives "07", 12 stays "12".
std::string AnimationRow::frame(int index) const {
  return startname + (index < 10 ? "0" : "") + std::to_string(index) + ".png";
}

}  // namespace data
