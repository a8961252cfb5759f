/*
 * Shows the flash of one hit and picks the cry of whoever was hit. The flash starts from the
 * report's position, is scattered by up to 15 points either way unless the hit is critical, and is
 * scaled by the target's body type. The place finally used goes back to the caller.
 */
#include "battle/hiteffect.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/sounds.h"
#include "data/fighter.h"
#include "engine/random.h"
#include "native/armature.h"
#include "util/sound.h"

namespace {

constexpr float kPlainSize = 1.5F, kResistedSize = 0.6F;
constexpr int kScatter = 15;  // points
constexpr int kVariantsPerThousand = 99;

float draw(int from, int to) { return static_cast<float>((*chance)(from, to)); }

}  // namespace

Point showHitEffect(Battlefield& field, const HurtReport& report) {
  const data::BodyTypeRow* body = data::body_type().find(report.target->userdata->type);
  float size = body ? body->hurt_effect_zoom : 1;
  Point place = report.position;
  if (!report.isCrit) place = place + Point{draw(-kScatter, kScatter), draw(-kScatter, kScatter)};

  if (report.fix_action) {
    size *= kResistedSize;
    // directionX is 1 or -1, and a negative x scale mirrors the picture. The early return keeps
    // this flash upright, without the random turn below.
    field.showEffect(place, "effect_Hit_1011")->setScale(size * static_cast<float>(report.directionX), size);
    return place;
  }
  const char* plain = (*chance)(1000) <= kVariantsPerThousand ? "effect_Hit_1001" : "effect_Hit_1013";
  const auto effect = field.showEffect(place, report.isCrit ? "effect_Hit_1007" : plain);
  effect->setScale(report.isCrit ? size : size * kPlainSize);
  effect->setRotation(draw(0, 360));
  return place;
}

void playHurtSound(const BattleUnit& hero) {
  const auto& cries = hero.IsMale() ? SOUND_ACTION_MALE_HURT : SOUND_ACTION_FEMALE_HURT;
  sound->playEffect(chance->pick(cries));
}
