/*
 * Reads rewards for the tables that contain them and fits a reward to the player's hero.
 */
#include "data/reward.h"

#include <algorithm>

#include "data/cells.h"

namespace data {

Reward Reward::forHero(int hero_id) const {
  // Works on a copy, so the shared row stays as it is. Type, count and rate carry over, and a hero
  // without a piece gets the reward unchanged.
  Reward own = *this;
  const auto piece = std::ranges::find(per_hero, hero_id, &HeroPiece::hero_id);
  if (piece == per_hero.end()) return own;
  own.id = piece->id;
  own.quality = piece->quality;
  own.prefix = piece->prefix;
  return own;
}

void read(Cells& in, HeroPiece& piece) {
  in("hero_id", piece.hero_id)("id", piece.id)("quality", piece.quality)("prefix", piece.prefix);
}

void read(Cells& in, Reward& reward) {
  in("type", reward.type)("id", reward.id, 0)("cnt", reward.cnt, 1)("quality", reward.quality, 0);
  in("prefix", reward.prefix, 0)("rate", reward.rate, 0)("per_hero", reward.per_hero, {});
}

}  // namespace data
