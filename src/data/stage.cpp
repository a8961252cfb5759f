/*
 * Finds a level's stage on a ladder, whose ranges include both ends. An unknown ladder or a level
 * outside all ranges gives 0.
 */
#include "data/stage.h"

#include <vector>

#include "data/tables.h"

namespace data {

struct LevelRange {
  int first = 0, last = 0;
};

struct Ladder {
  std::string id;
  std::vector<LevelRange> stages;
};

static void read(Cells& in, LevelRange& range) { in("first", range.first)("last", range.last); }
static void read(Cells& in, Ladder& row) { in("id", row.id)("stages", row.stages); }

int level_stage(const std::string& ladder, int level) {
  const Ladder* row = tables->get<Ladder>("level_stage").find(ladder);
  if (!row) return 0;
  // With ranges 1-10 and 11-20, level 11 matches at i = 1 and gives 2.
  for (std::size_t i = 0; i < row->stages.size(); ++i)
    if (row->stages[i].first <= level && level <= row->stages[i].last) return static_cast<int>(i) + 1;
  return 0;
}

}  // namespace data
