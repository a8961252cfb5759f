/*
 * Runs a boss's entrance from StartAni to EndAni. `opening_` tells whether one is under way:
 * StartAni takes it from the table, EventHandle does nothing without it, and EndAni clears it.
 * StartAni holds back the AI and the joystick and takes over the camera, so EndAni has to follow
 * it to give them back. The boss is held weakly, so it may vanish in between.
 */
#include "battle/skill/opening.h"

#include <utility>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/handlers.h"

namespace {

constexpr double kZoomTime = 1, kBossHeld = 1.5;  // seconds
constexpr float kLowestZoom = 0.2F;
constexpr Point kAboveFeet{0, 160};  // so that the boss fills the view, not the ground below it
constexpr int kLastBoss = 2013;      // has an opening of its own, but the figure of the boss before it

void showEffects(Character& boss, const data::BossOpeningRow& opening, data::OpeningEffect kind) {
  // The offsets and the effect's scale grow with the boss, so the row is written for a boss of
  // scale 1.
  const float size = boss.getScaleY(), dx = opening.dx * size;
  const auto show = [&](float x, double delay) {
    FlightProp::show(boss.field(), {.name = opening.effect,
                                    .place = boss.getPosition() + Point{x, opening.dy * size},
                                    .scale = opening.scale * size,
                                    .ends = true,
                                    .delay = delay});
  };
  switch (kind) {
    case data::OpeningEffect::single:
      return show(dx, 0);
    case data::OpeningEffect::rain:
      // Eleven effects, 0.3 seconds apart, the last after 3 seconds. Each lands within 300 points
      // on either side of the boss, whatever dx and its size are.
      for (int i = 0; i <= 10; ++i) show(draw(-300, 300), i * 0.3);
      return;
    case data::OpeningEffect::row:
      // With a dx of 0 they stand 650, 1300 and 1950 points to the right; this spacing doesn't
      // grow with the boss.
      for (const float place : {1.0F, 2.0F, 3.0F}) show(dx + place * 650, 0);
      return;
    case data::OpeningEffect::none:
      return;
  }
}

}  // namespace

const data::BossOpeningRow* BossOpening::GetOpenAniInfo(const Character& boss) {
  // The name is the same for both bosses, so only the id tells the last one apart.
  const bool last = boss.getName() == "monster_2012" && boss.userdata->id == kLastBoss;
  return data::boss_opening().find(last ? "monster_2013" : boss.getName());
}

void BossOpening::StartAni(Character& hero, Character& boss) {
  opening_ = GetOpenAniInfo(boss);
  if (!opening_) return;
  boss_ = boss.weak();
  field_.chars().HoldAI();
  letBossEnter(boss, *opening_);
  hero.Idle();

  zoomTo(opening_->CameraScale);
  // `aim` lives on in the function between calls: when the hero or the boss is gone, the camera
  // stays at the last middle. A hero at x 100 and a boss at 500 give 300, at the boss's height.
  field_.camera().SetCameraFollowFunc([this, aim = boss.getPosition()]() mutable {
    const Character* present = field_.GetHero();
    if (present && boss_)
      aim = {(present->getPosition().x + boss_->getPosition().x) / 2, boss_->getPosition().y};
    return aim + kAboveFeet;
  });
  if (const auto joystick = field_.joystick()) {
    joystick->hide();
    joystick->SetPauseInput(true);
  }
}

// It stays unseen until the camera has zoomed and its animation has begun.
void BossOpening::letBossEnter(Character& boss, const data::BossOpeningRow& opening) {
  boss.idle();
  boss.behaviour.clear();
  boss.setVisible(false);
  // Outlasts the zoom by half a second, so it still holds when "enter" begins.
  boss.CutAbility(enableControl, kBossHeld);
  // Both are kept by reference, so they must still exist when the delay is over.
  const auto enter = [&boss, &opening] {
    boss.playAnimationWithStr("enter");
    showEffects(boss, opening, opening.startFunc);
  };
  field_.chars().AddCharacterDelayFunc(boss, enter, kZoomTime);
  field_.chars().AddCharacterDelayFunc(
      boss, [&boss] { boss.setVisible(true); }, kZoomTime + 0.1);
}

void BossOpening::EventHandle(std::string_view eventStr) {
  if (!opening_ || !boss_ || eventStr != "monstereffect") return;
  if (const auto* opening = data::boss_opening().find(boss_->getName()))
    showEffects(*boss_.lock(), *opening, opening->eventFunc);
}

// A giant whose time ran out meanwhile is the hero again.
void BossOpening::EndAni() {
  // A second call, or one for a boss without an opening, ends here and releases nothing.
  if (!opening_) return;
  // StartAni left its own zoom as the lower limit. It is lowered first, so that the closing zoom
  // may go further out.
  field_.camera().SetMapScale(kLowestZoom);
  zoomTo(std::exchange(opening_, nullptr)->EndCameraScale);
  if (boss_) boss_->idle();
  field_.chars().ReleaseAI();
  field_.camera().SetCameraFollowTarget(field_.GetHero());
  field_.camera().SetCameraFollowFunc(nullptr);
  if (const auto joystick = field_.joystick()) {
    joystick->show();
    joystick->SetPauseInput(false);
  }
}

// No later zoom goes below this one.
void BossOpening::zoomTo(float zoom) {
  field_.camera().RunCameraOneAction(zoom, kZoomTime);
  field_.camera().SetMapScale(zoom);
}
