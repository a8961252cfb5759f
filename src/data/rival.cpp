/*
 * Reads the boxes and hourly points of the arena and the costs and factors of raids. Ranks are
 * stored as bands, from which arena_rank() works out the points of a single rank.
 */
#include "data/rival.h"

#include "data/tables.h"

namespace data {

// Ranks from `id` up to the next row's: the first gets `integral`, each further one `step` less.
struct RankBand {
  int id = 0;
  int integral = 0, step = 0;
};

static void read(Cells& in, ArenaBoxRow& row) {
  in("id", row.id)("need_point", row.need_point)("drop_num", row.drop_num);
}

static void read(Cells& in, PlunderMatchCost& row) {
  in("id", row.id)("times", row.times)("plunder_token", row.plunder_token);
}

static void read(Cells& in, PlunderFactor& row) { in("id", row.id)("punish", row.punish); }
static void read(Cells& in, RankBand& row) { in("id", row.id)("integral", row.integral)("step", row.step); }

const Table<ArenaBoxRow>& arena_box_base() { return tables->get<ArenaBoxRow>("arena_box_base"); }
const Table<PlunderMatchCost>& plunder_match_cost() {
  return tables->get<PlunderMatchCost>("plunder_match_cost");
}
const Table<PlunderFactor>& plunder_resource() { return tables->get<PlunderFactor>("plunder_resource"); }

// The last band that starts at or before the rank decides, so the rows must ascend. With `id` 11,
// `integral` 200 and `step` 5, rank 14 gets 200 - 5 * 3 = 185. A rank before the first band gets
// 0.
int arena_rank(int rank) {
  int points = 0;
  for (const RankBand& band : tables->get<RankBand>("arena_rank"))
    if (band.id <= rank) points = band.integral - band.step * (rank - band.id);
  return points;
}

// Takes the price of the first row, which must exist.
int tokensPerMatch() { return plunder_match_cost().rows().front().plunder_token; }

}  // namespace data
