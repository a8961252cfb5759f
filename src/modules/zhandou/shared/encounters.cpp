/*
 * Handles a hero's meetings with a boss and with gates. `revealBossWhenNear` disarms the boss,
 * then checks the distance on a repeating callback until the hero is close; the fight starts
 * directly, or when the opening reports its end. Both ways go through `fight`, which makes the
 * boss vulnerable before `onFight` runs.
 */
#include "modules/zhandou/shared/encounters.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/skills.h"
#include "util/sound.h"

namespace {

constexpr float kPlainDistance = 450, kBossZoom = 1.5F;
constexpr float kGateReach = 100;
constexpr double kGateShield = 5;  // seconds

void playOpening(Battlefield& field, Character& boss, const std::function<void()>& onEnd) {
  field.AddListener(&boss, Event::EVENT_OPENING_ANIMATION_FRAME, [&field, onEnd](const OpeningFrame& frame) {
    // Events other than `enterend` go on to the opening's own handler.
    if (frame.eventStr != "enterend") return field.skills().opening().EventHandle(frame.eventStr);
    field.skills().opening().EndAni();
    onEnd();
  });
  field.skills().opening().StartAni(*field.GetHero(), boss);
}

}  // namespace

void revealBossWhenNear(Battlefield& field, const std::function<void()>& onReveal,
                        const std::function<void()>& onFight) {
  Character& boss = *field.GetBoss();
  boss.setVisible(false);
  boss.SetIsRunAI(false);
  boss.abilities.setBase(enableBeHurt, false);

  const auto fight = [&boss, onFight] {
    boss.abilities.setBase(enableBeHurt, true);
    onFight();
  };
  field.every(0, [&field, &boss, onReveal, fight, opening = BossOpening::GetOpenAniInfo(boss)] {
    // A plain boss reacts from further away when the camera shows more: at scale 1.5 from 675
    // instead of 450.
    const float reach = opening ? opening->CheckDistance : kPlainDistance * field.camera().GetScaleCamera();
    // Only the horizontal distance counts.
    if (std::abs(field.GetHero()->getPosition().x - boss.getPosition().x) >= reach) return false;
    onReveal();
    boss.SetIsRunAI(true);
    boss.setVisible(true);
    sound->playEffect(boss.userdata->GetSkillSoundId(1));
    if (opening) {
      playOpening(field, boss, fight);
    } else {
      fight();
      zoomOutForBoss(field, 1);
    }
    return true;
  });
}

void zoomOutForBoss(Battlefield& field, double seconds) {
  BattleCamera& camera = field.camera();
  if (seconds > 0) {
    camera.RunCameraOneAction(kBossZoom, seconds);
  } else {
    camera.SetScaleCamera(kBossZoom);
  }
  camera.SetMapScale(kBossZoom);
}

bool tryEnterGate(const Battlefield& field, const Weak<Node>& gate) {
  Character& hero = *field.GetHero();
  if (!gate || hero.GetHp() <= 0) return false;
  // A gate at (300, 200) is measured from (325, 240).
  if ((gate->getPosition() + kGateMiddle - hero.getPosition()).length() >= kGateReach) return false;
  hero.Unbeatable(kGateShield);
  return true;
}
