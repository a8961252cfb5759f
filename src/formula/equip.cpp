/*
 * Computes the stats of a piece of equipment and boils stats down to a single power number. Gems,
 * enchanting stones and pieces share the weights in `worth`. The powers of gems and stone are
 * computed first, each with its own awakening factor, and then passed to `equip_power_new`, which
 * adds them to that of the piece.
 */
#include "formula/equip.h"

#include "config/kinds.h"
#include "data/hero.h"
#include "engine/geometry.h"

namespace formula {

Attributes equip_battle(int type, int coefficient, const Attributes& growth, int level) {
  // Each stat is rounded by itself. A weapon with coefficient 2, growth 1.5 and level 10 has a
  // normal attack of 20 + 16 + 15 = 51.
  const auto stat = [=](double base, double step, double grow) {
    return roundHalfUp(base + step * coefficient + grow * level);
  };
  Attributes piece;
  // Stats that a type doesn't set stay 0, even if its growth has them; an unknown type gives an
  // empty piece.
  switch (type) {
    case TYPE_EQUIP_WEAPON:
      piece.normal_attack = stat(20, 8, growth.normal_attack);
      piece.skill_attack = stat(15, 5, growth.skill_attack);
      break;
    case TYPE_EQUIP_HELMET:
      piece.hp = stat(1000, 1200, growth.hp);
      break;
    case TYPE_EQUIP_CLOTH:
      piece.normal_defence = stat(10, 5, growth.normal_defence);
      piece.skill_defence = stat(8, 4, growth.skill_defence);
      break;
    case TYPE_EQUIP_ACCESSORIES:
      piece.normal_attack = stat(20, 8, growth.normal_attack);
      piece.normal_defence = stat(10, 5, growth.normal_defence);
      break;
    case TYPE_EQUIP_SHOES:
      piece.skill_attack = stat(15, 5, growth.skill_attack);
      piece.skill_defence = stat(8, 3, growth.skill_defence);
      break;
  }
  return piece;
}

namespace {
// The weights make stats comparable: 10 points of normal attack count 20, 100 of hp count 15.
// Fields not named here, such as `maxhp`, add nothing.
double worth(const Attributes& a) {
  return 2 * a.normal_attack + 4 * a.skill_defence + 0.15 * a.hp +
         3 * (a.skill_attack + a.normal_defence + a.crit + a.tenacity + a.unhurt + a.pierce + a.resist);
}
}  // namespace

double gem_power_new(const Attributes& gem, const Awakening& owner) {
  return roundHalfUp(worth(gem) * owner.gem_attr_add);
}

double enchanting_new(const Attributes& stone, int hero_id, const Awakening& owner) {
  const data::HeroRow* hero = data::hero_base().find(hero_id);
  // Without the hero it isn't known which attributes count extra, so the stone is worth 0.
  if (!hero) return 0;
  const double primary = 3 * (stone.strength + stone.agility + stone.wisdom + stone.will) +
                         5 * value(stone, hero->main_attr);  // which thus counts 8 times
  // The hero's row names the damage attribute; a name that isn't in the attribute table adds 0.
  const double damage = 100 * value(stone, hero->damage_attr);
  return roundHalfUp((worth(stone) + primary + 30 * stone.rigid + damage) * owner.enchanting_add);
}

// Only the piece's own worth is multiplied here, as the other two powers already contain their
// factors. A worth of 200 with a factor of 1.1 gives 242 before they are added.
double equip_power_new(const Attributes& piece, double gems_power, double stone_power,
                       const Awakening& owner) {
  // The multiplier counts twice.
  return roundHalfUp(worth(piece) * owner.equip_attr_add * owner.equip_attr_add + gems_power + stone_power);
}

}  // namespace formula
