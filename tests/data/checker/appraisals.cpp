/*
 * Tells whether a condition of an appraisal lies beyond what a player can reach. The limits come
 * from the game's own tables and formulas, so they move when the data does. A condition asks for a
 * value and a number of pieces, and either may exceed its limit.
 */
#include "appraisals.h"

#include <algorithm>
#include <map>

#include "data/equip.h"
#include "data/gem.h"
#include "data/mercenary.h"
#include "data/territory.h"
#include "formula/blacksmith.h"
#include "formula/mercenary.h"
#include "zarn/format.h"

namespace {

constexpr int kWornPieces = 5, kHoles = 2;
constexpr double kFairDraw = 0.85;  // of a kind's aptitudes; a condition must not need more luck

// The measure may be a function or a pointer to a member. Fractions are cut off, so 99.9 counts as
// 99, and an empty table gives 0.
template <class Row, class Measure>
int highest(const data::Table<Row>& table, Measure measure) {
  int best = 0;
  for (const Row& row : table) best = std::max(best, static_cast<int>(std::invoke(measure, row)));
  return best;
}

// Takes the number of rows for the highest level, which holds while the levels run from 1 without
// a gap.
int topLevelOf(const std::string& building) { return static_cast<int>(data::manor_levels(building).size()); }

// At the highest star that the advance institute allows, with the weakest talents of its pool.
double fairPower(const data::MercenaryRow& kind) {
  if (kind.is_material) return 0;
  int star = 0;
  while (star < formula::kTopCardStar && formula::card_may_rise(star, topLevelOf("advance_institute")))
    ++star;
  const formula::Aptitudes aptitudes{kind.hp_aptitude * kFairDraw, kind.attack_aptitude * kFairDraw,
                                     kind.defence_aptitude * kFairDraw};
  double power = formula::mercenary_power_new(formula::mercenary_battle_new(aptitudes, star), kind.revise);

  std::vector<int> talents;
  for (const auto& chance : kind.talent_random)
    if (const auto* talent = data::mercenary_talent().find(chance.id)) talents.push_back(talent->power);
  // Ascending order makes the resize keep the weakest: of 30, 10 and 20 with quality 2, the sum
  // gets 10 and 20. Where the pool has fewer than the quality asks for, zeros fill up and add
  // nothing.
  std::ranges::sort(talents);
  talents.resize(std::max(kind.quality, 0));
  for (const int talent : talents) power += talent;
  return power;
}

}  // namespace

std::string unattainable(const data::GiantNeed& need) {
  struct Most {
    int value, num;
  };
  // The second number is how many pieces can count: 5 worn pieces with 2 holes take 10 gems.
  // Mercenaries have 0 there, so a condition on them must leave its number at 0.
  const std::map<std::string, Most> limits{
      {"equips_quality",
       {highest(data::base_equip(), [](const auto& piece) { return piece.info.size(); }), kWornPieces}},
      {"equips_level", {formula::level_cap("smithy", topLevelOf("smithy")), kWornPieces}},
      {"mosaic_gem", {highest(data::gem(), &data::GemRow::level), kWornPieces * kHoles}},
      {"enchant", {highest(data::enchanting_base(), &data::EnchantStoneRow::id), kWornPieces}},
      {"mercenary", {highest(data::mercenary_all_base(), fairPower), 0}}};
  if (!limits.contains(need.kind)) return "nothing measures " + need.kind;
  const Most most = limits.at(need.kind);
  if (need.value > most.value) return zarn::format("%d is more than %d", need.value, most.value);
  return need.num > most.num ? zarn::format("%d are more than %d", need.num, most.num) : "";
}
