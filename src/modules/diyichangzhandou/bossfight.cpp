#include "modules/diyichangzhandou/bossfight.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/giant.h"
#include "battle/joystick.h"
#include "battle/skill/skills.h"
#include "config/events.h"
#include "data/boss_opening.h"
#include "isolated/callplatform.h"
#include "isolated/statistics.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"
#include "modules/diyichangzhandou/interface/diyichangzhandoupane.h"
#include "modules/diyichangzhandou/interface/tips.h"
#include "modules/juexing/juexing_m.h"
#include "modules/yindao/shared/narration.h"

namespace {

constexpr float kPlainDistance = 450, kPlainZoom = 1.5F;  // for a boss without an entrance
constexpr int kLentEnergy = 1000;
constexpr double kFleesBelow = 0.3;                                                     // of its hit points
constexpr double kEnergyComes = 2, kGiantLasts = 880, kLastWord = 3, kEscapeLasts = 5;  // seconds
constexpr double kSpared = 10;  // seconds: the boss's last blow must not keep the hero from changing
constexpr int kShakeStep = 11, kGiantStep = 12;  // of the statistics

}  // namespace

BossFight::BossFight(FirstBattlePane& pane, std::function<void()> escaped)
    : pane_(pane), boss_(*pane.field().GetBoss()), escaped_(std::move(escaped)) {
  boss_.setVisible(false);
  boss_.SetIsRunAI(false);
  boss_.abilities.setBase(enableBeHurt, false);

  Battlefield& field = pane.field();
  field.every(0, [this] { return startIfNear(); });
  field.AddListener(this, Event::EVENT_OPENING_ANIMATION_FRAME, [this](const OpeningFrame& frame) {
    if (frame.eventStr == "enterend") return EndOpenAni();
    pane_.field().skills().opening().EventHandle(frame.eventStr);
  });
  field.AddListener(this, Event::EVENT_CHARACTER_GAINT_START_COUNT_TIME, [this] { onGiantReady(); });
}

bool BossFight::startIfNear() {
  Battlefield& field = pane_.field();
  const auto* opening = BossOpening::GetOpenAniInfo(boss_);
  const float reach = opening ? opening->CheckDistance : kPlainDistance * field.camera().GetScaleCamera();
  if (std::abs(pane_.GetHero().getPosition().x - boss_.getPosition().x) >= reach) return false;

  pane_.hud().ShowBoss();
  boss_.SetIsRunAI(true);
  boss_.setVisible(true);
  if (opening) {
    pane_.HideGoWarning();
    pane_.removeTips();
    field.skills().opening().StartAni(pane_.GetHero(), boss_);
  } else {
    boss_.abilities.setBase(enableBeHurt, true);
    field.camera().RunCameraOneAction(kPlainZoom, 1);
    field.camera().SetMapScale(kPlainZoom);
  }
  return true;
}

// The camera keeps both in view until the hero acts. After the talk the boss has a moment to close in.
void BossFight::EndOpenAni() {
  pane_.field().skills().opening().EndAni();
  pane_.field().camera().SetCameraFollowFunc([this] {
    const Point hero = pane_.GetHero().getPosition();
    return Point{(hero.x + boss_.getPosition().x) / 2, hero.y};
  });
  boss_.abilities.setBase(enableBeHurt, true);
  pane_.BattlePause();
  const auto talked = [this] {
    Battlefield& field = pane_.field();
    pane_.BattleResume();
    field.joystick()->SetPauseInput(true);
    pane_.GetHero().Unbeatable(kSpared);
    field.every(0, [this] { return CheckBossEscape(); });
    field.after(kEnergyComes, [this] { lendEnergy(); });
  };
  exchange_word::Show(
      {{"hero", NewbieModel::GetNewbieWord("text8")}, {"boss", NewbieModel::GetNewbieWord("text9")}},
      whileAlive(this, talked));
}

void BossFight::lendEnergy() {
  ownEnergy_ = giantModel->GetGiantEnergy();
  giantModel->AddEnergy(kLentEnergy);
  pane_.hud().SetPower(1);
  pane_.BattlePause();
  statistics->SendFirstFight(kShakeStep);
}

// A hero who is in the air or hurt cannot change. The battle goes on, and the player may ask again.
void BossFight::changeToGiant() {
  if (!giantModel->CanChange() || fleeing_) return;
  pane_.BattleResume();
  pane_.field().camera().SetCameraFollowFunc(nullptr);
  if (!pane_.HeroChangeToGaint()) return;
  ownEnergy_.reset();
  giantModel->UpdateEnergy(0);
  pane_.hud().SetPower(0);
}

void BossFight::onGiantReady() {
  Battlefield& field = pane_.field();
  field.after(kGiantLasts, [&field] { field.giant().BackToHero(); });
  statistics->SendFirstFight(kGiantStep);
  callPlatform->CallPlatformEvent("bianshen");
  field.SetBattleIsStart(false);
  ShowWord("text5", whileAlive(this, [this] {
             pane_.field().SetBattleIsStart(true);
             pane_.showGiantSkills();
           }));
}

bool BossFight::CheckBossEscape() {
  if (boss_.GetHpScale() >= kFleesBelow) return false;
  fleeing_ = true;
  boss_.abilities.setBase(enableBeHurt, false);
  pane_.BattlePause();
  pane_.ShowFlashLight(boss_);
  pane_.field().after(kLastWord, [] {
    callPlatform->CallPlatformEvent("jisha");
    ShowWord("text6");
  });
  pane_.field().after(kEscapeLasts, escaped_);
  return true;
}

void BossFight::end() {
  if (ownEnergy_) giantModel->UpdateEnergy(*std::exchange(ownEnergy_, std::nullopt));
}
