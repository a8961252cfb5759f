#pragma once

#include <string>

namespace formula {

// What a level of something brings: seconds, damage, or a chance as a fraction of 1. Rows of techs, curse
// items, spirits and buffs name their effect; `id` is the tech or the curse item where several share one. A
// level below 0 brings nothing.
double effect(const std::string& name, int level, int id = 0);

// Those that code asks for itself. A tech of level 0 isn't researched yet, while a curse item has a star 0.
inline double military_duraction(int level, int tech) {
  return level > 0 ? effect("military_duraction", level, tech) : 0;
}
inline double manor_plunder(int level, int tech) {
  return level > 0 ? effect("manor_plunder", level, tech) : 0;
}
inline double magic_duration(int level, int magic) { return effect("magic_duration", level, magic); }
inline double magic_hurt(int level, int magic) { return effect("magic_hurt", level, magic); }

// How a buff acts at its level, by the `param` of its row.
struct BuffParam {
  double duration = 0;  // seconds
  double ratio = 0;     // the share of maxhp that each tick takes, or of damage that its bearer deals more
};
BuffParam buffParam(const std::string& name, int level);

// How much more the lightning pillar does to a wall of the fortress.
inline constexpr double magic_boom_to_brick_hurt = 2;

// The share of its target's maxhp that an exploding building of the fortress takes, 0 for all others.
double BoomHurtByMaxHp(int building);

}  // namespace formula
