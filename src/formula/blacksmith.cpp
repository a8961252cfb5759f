/*
 * Works out level limits, prices and odds from levels, qualities and prefixes. The limits are read
 * from the building tables; the rest are formulas.
 */
#include "formula/blacksmith.h"

#include <algorithm>
#include <cmath>

#include "data/territory.h"
#include "formula/wholepart.h"

namespace formula {

int level_cap(const std::string& building, int level) {
  const auto& levels = data::manor_levels(building);
  // Level 0 counts as 1 and a level past the end as the last. The result is used without a null
  // check, so the rows must be numbered from 1 without gaps.
  return levels.find(std::clamp(level, 1, static_cast<int>(levels.size())))->upper_limit;
}

int strengthen_cost(int level, int coefficient) {
  // One quality weighs as much as ten levels. Level 10 with coefficient 1 makes 20 steps and costs
  // 400 + 80 = 480; from 30 steps on the sixth power takes over.
  const double steps = level + 10 * coefficient;
  return wholePart(std::ceil(steps < 30 ? steps * steps + 80 : std::pow(steps, 6) / 600000 + 100));
}

int advance_cost(int coefficient) { return wholePart(4000 * std::pow(5, coefficient)); }

double make_factor(int prefix, double luck) {
  // Full luck equals the next prefix without luck: prefix 3 with luck 0.5 gives 1.25.
  return 1 + (std::clamp(prefix, 1, top_prefix) - 1 + luck) / 10;
}

int enchant_ratio(int prefix) {
  constexpr int ratios[top_prefix] = {100, 70, 50, 40, 20};
  return prefix < 1 || prefix > top_prefix ? 0 : ratios[prefix - 1];
}

int sure_enchant_cost(int prefix) { return enchant_ratio(prefix) ? 100 - enchant_ratio(prefix) : 0; }

}  // namespace formula
