/*
 * Applies stone, frozen or poison to a target, and leaves whatever lasts longer to callbacks of
 * the field, which end by returning true.
 */
#include "battle/spare/olderbuff.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "native/armature.h"

namespace {

constexpr double kHeldSeconds = 3;
constexpr int kPoisonTicks = 8;
constexpr Point kStarsPlace{0, 140};

// All stone buffs of a target share one effect, which lasts as long as it is held.
void turnToStone(Character& target) {
  // Read before Stone, which takes control away itself. A target already held gets no second set
  // of stars.
  const bool isHeld = !target.abilities[enableControl];
  target.Stone(kHeldSeconds);
  if (isHeld) return;
  const Weak<Node> stars = target.field().showEffect(target.getPosition() + kStarsPlace, "pub_1003");
  target.field().every(0, [&target, stars] {
    const bool over = target.abilities[enableControl] || target.isDisposed();
    if (over && stars) stars->removeFromParent();
    return over;
  });
}

}  // namespace

void newBuff(Character* father, Character& target, BuffMode mode, double damage) {
  if (mode == MODE_BUFF_STONE) return turnToStone(target);
  if (mode == MODE_BUFF_FROZEN) return target.Frozen(kHeldSeconds);
  // The first tick comes at once and the copy handed to the field has 7 left, so poison hurts 8
  // times over 7 seconds, or until the target's HP is gone.
  auto tick = [father, &target, damage, left = kPoisonTicks]() mutable {
    if (target.GetHp() > 0 && target.HurtWithNum(damage) <= 0) target.BeKill(father);
    return --left == 0 || target.GetHp() <= 0;
  };
  if (!tick()) target.field().every(1, tick);
}
