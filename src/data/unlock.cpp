/*
 * Reads the groups of functions that open together and derives a caption for each icon.
 */
#include "data/unlock.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, FunctionOpenRow& row) {
  in("id", row.id)("title", row.title)("desc", row.desc, row.title)("way", row.way, 1)("func", row.func);
  in("icon", row.icon, {})("timing", row.timing, {})("manor_level", row.manor_level, 0);
  in("finish_copy", row.finish_copy, 0)("role_min_level", row.role_min_level, 0);
  in("guide_step", row.guide_step, 0);
  // Needs the icons read above. Captions keep their order, so word[i] belongs to icon[i].
  for (const auto& icon : row.icon) row.word.push_back(icon + "_1");
}

const Table<FunctionOpenRow>& function_open() { return tables->get<FunctionOpenRow>("function_open"); }

}  // namespace data
