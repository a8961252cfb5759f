/*
 * Answers who is near one character and how far away, from the camp lists of its battlefield.
 * `byDistance` makes the choice, and the distance queries fall back on it when no target is given.
 */
#include "battle/ai/aienvironment.h"

#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"

static float distance(const Character& one, const Character& other) {
  return std::abs(other.getPosition().x - one.getPosition().x);
}

Character* AiEnvironment::getMaster() const { return self_.field().chars().GetMainChar(); }

const AiEnvironment::Characters& AiEnvironment::getHeroes(Camp camp) const {
  return self_.field().chars().GetOurCamp(camp == own ? self_.side : otherSide(self_.side));
}

AiEnvironment::Found AiEnvironment::byDistance(Camp camp, float sign) const {
  Found best;
  for (Character* other : getHeroes(camp)) {
    const float away = distance(self_, *other);
    // The sign lets one comparison serve both searches: with -1, a distance of 50 beats 80 because
    // -50 > -80. Equal distances keep the first.
    if (other != &self_ && (!best.character || sign * away > sign * best.distance)) best = {other, away};
  }
  return best;
}

float AiEnvironment::getTargetDistance(const Character* target) const {
  return target ? distance(self_, *target) : getMinEnemyDistance();
}
