/*
 * Builds the table of gems by combining each kind with each level, and reads the level costs and
 * the recipes. What a kind's levels share stands once in `gem_kind`, and what a level means for
 * all kinds stands once in `gem_upgrade`. gem() passes everyLevel() to the tables as the maker of
 * the combined rows.
 */
#include "data/gem.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, GemLevelRow& row) {
  in("id", row.id)("type", row.type)("num", row.num);
  in("gem_num", row.gem_num)("rune_num", row.rune_num)("growth", row.growth);
}

static void read(Cells& in, RuneRow& row) {
  in("id", row.id)("name", row.name)("dec", row.dec)("icon", row.icon)("source", row.source, "精英副本");
  // A recipe has no column for its level, because its id is the level.
  row.level = row.id;
}

// What the levels of a kind of gem share, and the bonus of the first. `id` is the kind.
struct GemKind : GemRow {
  std::vector<int> first;  // the bonuses of its first levels, where they don't follow from the growth
};

static void readKind(Cells& in, GemRow& row) {
  in("id", row.id)("name", row.name)("pos", row.pos)("hole", row.hole)("add", row.add);
  in("source", row.source, "精英副本");
}

// Type, level, icon and composing costs are not asked for, since everyLevel() sets them.
static void read(Cells& in, GemKind& row) {
  readKind(in, row);
  in("first", row.first, {});
}

static void read(Cells& in, GemRow& row) {
  readKind(in, row);
  in("type", row.type)("level", row.level)("icon", row.icon)("gem_num", row.gem_num)("rune_num",
                                                                                     row.rune_num);
}

static std::vector<GemRow> everyLevel() {
  std::vector<GemRow> gems;
  for (const GemKind& kind : tables->get<GemKind>("gem_kind"))
    for (const GemLevelRow& level : gem_upgrade()) {
      // The copy takes only the GemRow part of the kind, without `first`. The lines below replace
      // what depends on the level, and the rest, such as `pos` and `hole`, stays as the kind has
      // it.
      GemRow& gem = gems.emplace_back(kind);
      // Kind 3 at level 4 gets 10 * 2 + 4 = 24. An eleventh level would collide with level 1 of
      // the next kind.
      gem.id = 10 * (kind.id - 1) + level.id;
      gem.type = kind.id;
      gem.level = level.id;
      gem.name = "Lv." + std::to_string(level.id) + kind.name;
      gem.icon = std::to_string(kind.id) + "_" + std::to_string(level.id);
      gem.gem_num = level.gem_num;
      gem.rune_num = level.rune_num;
      // A listed bonus goes before the computed one. If `first` has two entries, level 3 is
      // computed: an amount of 5 and a growth of 4 give 20.
      const int* own = nth(kind.first, level.id);
      gem.add.amount = own ? *own : kind.add.amount * level.growth;
    }
  return gems;
}

const Table<GemRow>& gem() { return tables->made("gem", everyLevel); }
const Table<GemLevelRow>& gem_upgrade() { return tables->get<GemLevelRow>("gem_upgrade"); }
const Table<RuneRow>& rune() { return tables->get<RuneRow>("rune"); }

}  // namespace data
