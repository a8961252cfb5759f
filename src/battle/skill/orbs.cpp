/*
 * Flies effects from a dead monster into the hero. Each orb drifts for 14 frames, gets an arc from
 * wherever it has come to, and then homes in until it arrives. All are dropped at once when the
 * hero is missing or its health is below zero.
 */
#include "battle/skill/orbs.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/handlers.h"
#include "native/armature.h"

static constexpr int kDriftFrames = 15;
static constexpr float kPace = 0.3F;  // frames for each point across

void EnergyOrbs::Create(const Node& monster, int count) {
  if (!field_.GetHero()) return;
  for (int i = 0; i < count; ++i) {
    const auto effect = field_.showEffect(monster.getPosition(), "effect_power");
    effect->setScale(draw(40, 100) / 100);
    orbs_.push_back({effect, {draw(-5, 5), draw(5, 10)}});
  }
}

void EnergyOrbs::Dispose() {
  for (const Orb& orb : orbs_) {
    if (orb.effect) orb.effect->removeFromParent();
  }
  orbs_.clear();
}

void EnergyOrbs::update() {
  const Character* hero = field_.GetHero();
  if (!hero || hero->GetHp() < 0) return Dispose();
  for (Orb& orb : orbs_) {
    if (orb.effect) move(orb, hero->getPosition());
  }
  // Done after the loop, since erasing inside it would upset the iteration. It also clears orbs
  // whose effect was removed elsewhere.
  std::erase_if(orbs_, [](const Orb& orb) { return !orb.effect; });
}

void EnergyOrbs::move(Orb& orb, Point hero) {
  const Point place = orb.effect->getPosition();
  if (++orb.frames < kDriftFrames) return orb.effect->setPosition(place + orb.drift);
  if (!orb.arc) {
    orb.arc.emplace(place, hero, kPace);
    return;
  }
  orb.effect->setPosition(orb.arc->step(hero));
  if (orb.arc->hasArrived()) orb.effect->removeFromParent();
}
