#include "data/gem.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, GemLevelRow& row) {
  in("id", row.id)("type", row.type)("num", row.num);
  in("gem_num", row.gem_num)("rune_num", row.rune_num)("growth", row.growth);
}

static void read(Cells& in, RuneRow& row) {
  in("id", row.id)("name", row.name)("dec", row.dec)("icon", row.icon)("source", row.source, "精英副本");
  row.level = row.id;
}

// The file of gem kinds has each kind's gem of level 1; `id` is the kind.
static void read(Cells& in, GemRow& row) {
  in("id", row.id)("name", row.name)("pos", row.pos)("hole", row.hole)("add", row.add);
  in("source", row.source, "精英副本");
}

static std::vector<GemRow> everyLevel() {
  std::vector<GemRow> gems;
  for (const GemRow& kind : tables->get<GemRow>("gem_kind"))
    for (const GemLevelRow& level : gem_upgrade()) {
      GemRow& gem = gems.emplace_back(kind);
      gem.id = 10 * (kind.id - 1) + level.id;
      gem.type = kind.id;
      gem.level = level.id;
      gem.name = "Lv." + std::to_string(level.id) + kind.name;
      gem.icon = std::to_string(kind.id) + "_" + std::to_string(level.id);
      gem.gem_num = level.gem_num;
      gem.rune_num = level.rune_num;
      gem.add.amount *= level.growth;
    }
  return gems;
}

const Table<GemRow>& gem() { return tables->made("gem", everyLevel); }
const Table<GemLevelRow>& gem_upgrade() { return tables->get<GemLevelRow>("gem_upgrade"); }
const Table<RuneRow>& rune() { return tables->get<RuneRow>("rune"); }

}  // namespace data
