/*
 * Computes coin amounts for battle helpers and sales, and diamond prices for missing resources.
 * The coin amounts are rounded formulas; buy_source_cost instead looks up a band of its kind's
 * table, except for kind 4, which military_to_gold converts at a fixed rate.
 */
#include "formula/price.h"

#include <limits>
#include <span>

#include "engine/geometry.h"

namespace formula {

// Factor 10, level 10 and star 5 cost 10 * 40 * 6 = 2400.
double mercenary_battle_fee(int factor, int level, int star) {
  return roundHalfUp(factor * (10 + 3.0 * level) * (1 + std::pow(star, 2) / 5));
}

double spirit_battle_fee(int factor, int star) { return roundHalfUp(factor * (1 + std::pow(star, 2) / 5)); }

static double prefixFactor(int prefix) {
  static constexpr double factors[] = {0.4, 0.7, 1, 1.2};
  // Any prefix outside 1 to 4 gets 1.5, more than the listed ones.
  return prefix < 1 || prefix > 4 ? 1.5 : factors[prefix - 1];
}

double role_sell_equip(int quality, int prefix) {
  return roundHalfUp(100 * std::pow(10, quality - 1) * prefixFactor(prefix));
}

double sell_ench_stone(int level, int prefix) {
  // Prefixes 1 and 2 share the exponent 1 and differ only by their factor. Level 10 with prefix 3
  // gives 10 * 100 * 1 + 1000 = 2000.
  const int exponent = prefix == 1 ? 1 : prefix - 1;
  return roundHalfUp(level * std::pow(10, exponent) * prefixFactor(prefix) + 1000);
}

namespace {

// Amounts up to `last` cost `diamonds`, and one more for every `each` above `above`. A band that is one price
// has an `each` out of its reach.
struct Band {
  // Bands must stand in rising order of `last`, since the first that fits is taken; kAll closes
  // each table.
  std::int64_t last;
  int diamonds, above, each;
};

constexpr std::int64_t kAll = std::numeric_limits<std::int64_t>::max();
// 30000 coins cost 1 + 30000 / 333 = 91, which is where the next band starts; 31000 cost 91 + 1000
// / 418 = 93.
constexpr Band kCoins[] = {{333, 1, 0, 334},
                           {30000, 1, 0, 333},
                           {50000, 91, 30000, 418},
                           {100000, 138, 50000, 500},
                           {kAll, 238, 100000, 1000}};
constexpr Band kHolyStones[] = {{100, 1, 0, 101},
                                {3000, 1, 100, 100},
                                {10000, 30, 3000, 125},
                                {15000, 86, 10000, 150},
                                {kAll, 120, 15000, 200}};
constexpr Band kEssence[] = {
    {100, 1, 0, 7}, {1000, 15, 100, 14}, {10000, 80, 1000, 28}, {kAll, 401, 10000, 40}};

std::span<const Band> bandsOf(int kind) {
  switch (kind) {
    case 1:
      return kCoins;
    case 2:
      return kHolyStones;
    case 3:
      return kEssence;
    default:
      return {};
  }
}

}  // namespace

// Nothing missing costs nothing, and an unknown kind has no bands and also gives 0. The division
// drops a step that is not full.
std::int64_t buy_source_cost(int kind, std::int64_t amount) {
  if (amount <= 0) return 0;
  if (kind == 4) return military_to_gold(amount).diamonds;
  for (const Band& band : bandsOf(kind))
    if (amount <= band.last) return band.diamonds + (amount - band.above) / band.each;
  return 0;
}

std::int64_t gold_to_military(std::int64_t diamonds) { return 50 * diamonds; }

ExploitPrice military_to_gold(std::int64_t exploit) {
  const std::int64_t each = gold_to_military(1);
  // The 1 is added even to an exact multiple: 120 exploit takes 3 diamonds with 30 left over, and
  // 100 takes 3 with 50 left over.
  return {exploit / each + 1, each - exploit % each};
}

}  // namespace formula
