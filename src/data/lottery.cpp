/*
 * Reads the lottery boxes and expands short rows into the pools that a draw chooses from. A row of
 * `shop_box_lib` gives weights, levels and grades, and its read() has gems(), props(), equipment()
 * and mercenaries() turn them into lists of ids. The mercenaries come from a further table, which
 * is consulted while the row is being read.
 */
#include "data/lottery.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, BoxCard& card) {
  in("id", card.id)("name", card.name)("china_name", card.china_name)("box_pic", card.box_pic);
  in("drop_desc_pic", card.drop_desc_pic)("single_cost_ty", card.single_cost_ty);
  in("single_cost_num", card.single_cost_num)("multiple_cost_ty", card.multiple_cost_ty);
  in("multiple_cost_num", card.multiple_cost_num)("free_single_times", card.free_single_times);
  in("single_back_interval", card.single_back_interval, 0)("single_reset_time", card.single_reset_time, "");
}

static void read(Cells& in, BoxRow& row) {
  in("id", row.id)("name", row.name)("china_name", row.china_name)("cards", row.cards);
}

// Mercenaries that have the same weight in a pool.
struct Likely {
  std::vector<int> ids;
  int rate = 0;
};

struct MercenaryPool {
  int id = 0;
  std::vector<Likely> mercenaries;
};

static void read(Cells& in, Likely& likely) { in("ids", likely.ids)("rate", likely.rate); }
static void read(Cells& in, MercenaryPool& row) { in("id", row.id)("mercenaries", row.mercenaries); }

// Each id gets the full rate of its group, not a share of it: ids 5 and 6 at a rate of 30 become
// two drops of 30. A pool number without a row gives an empty list, not an error.
static DropPool mercenaries(int rate, int pool) {
  DropPool drops{"mercenary", rate};
  if (const auto* row = tables->get<MercenaryPool>("shop_box_mercenary").find(pool))
    for (const Likely& likely : row->mercenaries)
      for (int id : likely.ids) drops.id_arr.push_back({id, likely.rate});
  return drops;
}

// One of each kind. The ids of a kind's ten levels follow each other.
static DropPool gems(int rate, int level) {
  DropPool drops{"gem", rate};
  for (int kind = 0; kind < 10; ++kind) drops.id_arr.push_back({kind * 10 + level, 20});
  return drops;
}

// Vouchers for coins, holy stones and essence, and what restores energy.
static DropPool props(int rate, int grade) {
  return {"prop", rate, {{10100 + grade, 10}, {10200 + grade, 10}, {10800 + grade, 10}, {10400 + grade, 10}}};
}

// The ids 101 to 108 are equally likely. Prefixes and qualities are passed on as weights.
static DropPool equipment(int rate, const std::vector<int>& prefixes, const std::vector<int>& qualities) {
  DropPool drops{"equip", rate, {}, prefixes, qualities};
  for (int id = 101; id <= 108; ++id) drops.id_arr.push_back({id, 10});
  return drops;
}

struct Better {
  std::string type;
  int of = 0;  // the pool of mercenaries or the level of gems
};

static void read(Cells& in, Better& better) { in("type", better.type)("of", better.of); }

// The short columns go into local variables, as BoxPools keeps only the pools made from them.
static void read(Cells& in, BoxPools& row) {
  std::vector<int> weights, qualities, prefixes;
  int gem = 0, stone = 0, prop = 0, pool = 0;
  Better better;
  in("id", row.id)("weights", weights)("gem", gem)("stone", stone)("prop", prop)("quality", qualities);
  in("prefix", prefixes)("pool", pool)("high_quality_num", row.high_quality_num)("high_quality_item", better);
  // The weights are taken by fixed places below, in the order gems, stone, props, equipment,
  // mercenaries.
  if (weights.size() != 5) in.fail("has no five weights");

  row.single_lottery = {gems(weights[0], gem),
                        {"enchanting", weights[1], {{stone, 1}}, prefixes},
                        props(weights[2], prop),
                        equipment(weights[3], prefixes, qualities)};
  // A weight of 0 leaves the mercenaries out and `pool` unused, whereas the four pools above are
  // there even at 0.
  if (weights[4]) row.single_lottery.push_back(mercenaries(weights[4], pool));
  // Whatever is not "gem" counts as a pool of mercenaries. The rate of 1 has no other pool to
  // compete with here.
  row.high_quality_item = better.type == "gem" ? gems(1, better.of) : mercenaries(1, better.of);
}

const Table<BoxRow>& shop_box_base() { return tables->get<BoxRow>("shop_box_base"); }

const Table<BoxPools>& shop_box_lib() { return tables->get<BoxPools>("shop_box_lib"); }

const BoxPools* shop_box_lib(int box, int card, int stage) {
  // Box 2, card 1 and stage 15 give 2115. A card from 10 on or a stage from 100 on would run into
  // the ids of other combinations.
  return shop_box_lib().find((box * 10 + card) * 100 + stage);
}

}  // namespace data
