#pragma once

#include <string>
#include <vector>

namespace data {

class Cells;

// The piece of equipment that a reward stands for when the player's hero is `hero_id`.
struct HeroPiece {
  int hero_id = 0, id = 0, quality = 0, prefix = 0;
};

// One thing that the game gives: `cnt` of what `id` names in the table of its `type`. Boxes, shops, mails and
// activities all speak of rewards in this form.
struct Reward {
  std::string type;  // "token", "prop", "equip", ... or the bare word of a currency
  int id = 0;        // 0 where the type needs none
  int cnt = 1;
  int quality = 0, prefix = 0;
  int rate = 0;                     // weight in a random pool
  std::vector<HeroPiece> per_hero;  // equipment that differs by hero; `id` is 0 then

  Reward forHero(int hero_id) const;  // the same with that hero's own piece
};

void read(Cells& in, HeroPiece& piece);
void read(Cells& in, Reward& reward);

}  // namespace data
