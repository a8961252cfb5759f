/*
 * Plays the boss's part as a chain of steps on the battlefield's timers. When the hero comes near,
 * the boss is revealed, and one with an entrance goes on to talk(), which starts the watch for the
 * escape and, two seconds later, lendEnergy(). The battle then pauses until changeToGiant() is
 * asked for, and a successful change leads to onGiantReady(). end() has to run on the way out, in
 * case the loan was not used.
 */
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
#include "modules/zhandou/shared/encounters.h"

namespace {

constexpr int kLentEnergy = 1000;
constexpr double kFleesAtHealth = 0.3;
constexpr double kEnergyComes = 2, kGiantLasts = 880, kLastWord = 3, kEscapeLasts = 5;  // seconds
constexpr double kSpared = 10;  // seconds: the boss's last blow must not keep the hero from changing
constexpr int kShakeStep = 11, kGiantStep = 12;  // of the statistics

}  // namespace

// The field must have a boss, since the pointer is dereferenced here; the controller checks this
// first.
BossFight::BossFight(FirstBattlePane& pane, std::function<void()> escaped)
    : pane_(pane), boss_(*pane.field().GetBoss()), escaped_(std::move(escaped)) {
  const auto appears = [this] {
    pane_.hud().ShowBoss();
    pane_.HideGoWarning();
    pane_.removeTips();
  };
  const bool hasEntrance = BossOpening::GetOpenAniInfo(boss_) != nullptr;
  revealBossWhenNear(pane.field(), appears, [this, hasEntrance] {
    if (hasEntrance) talk();
  });
  pane.field().AddListener(this, Event::EVENT_CHARACTER_GAINT_START_COUNT_TIME, [this] { onGiantReady(); });
}

// The camera keeps both in view until the hero acts. After the talk the boss has a moment to close in.
void BossFight::talk() {
  pane_.field().camera().SetCameraFollowFunc([this] {
    const Point hero = pane_.GetHero().getPosition();
    return Point{(hero.x + boss_.getPosition().x) / 2, hero.y};
  });
  pane_.BattlePause();
  const auto talked = [this] {
    Battlefield& field = pane_.field();
    pane_.BattleResume();
    field.joystick()->SetPauseInput(true);
    pane_.GetHero().Unbeatable(kSpared);
    // Polled until it returns true, so the escape starts only once.
    field.every(0, [this] { return CheckBossEscape(); });
    field.after(kEnergyComes, [this] { lendEnergy(); });
  };
  exchange_word::Show(
      {{"hero", NewbieModel::GetNewbieWord("text8")}, {"boss", NewbieModel::GetNewbieWord("text9")}},
      whileAlive(this, talked));
}

void BossFight::lendEnergy() {
  // Remembered before the loan is added: a player with 30 gets 30 back in end(), whatever the loan
  // made of it.
  ownEnergy_ = giantModel->GetGiantEnergy();
  giantModel->AddEnergy(kLentEnergy);
  pane_.hud().SetPower(1);
  pane_.BattlePause();
  pane_.showTip(kGiantTip)->setPosition(display::width() / 2, 0);
  statistics->SendFirstFight(kShakeStep);
}

// A hero who is in the air or hurt cannot change. The battle goes on, and the player may ask again.
void BossFight::changeToGiant() {
  // While the boss flees, resuming the battle would undo the pause of his exit.
  if (!giantModel->CanChange() || fleeing_) return;
  pane_.BattleResume();
  pane_.field().camera().SetCameraFollowFunc(nullptr);
  // On a refusal the tip and the loan stay as they are, which leaves the player able to try again.
  if (!pane_.HeroChangeToGaint()) return;
  pane_.removeTips();
  // The loan is used up by the change, so end() must find nothing to restore.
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
  // At exactly 0.3 of his health the boss still fights; at 0.29 he flees.
  if (boss_.GetHpScale() >= kFleesAtHealth) return false;
  fleeing_ = true;
  // Blows that still land must not kill him during his exit.
  boss_.abilities.setBase(enableBeHurt, false);
  pane_.BattlePause();
  pane_.ShowFlashLight(boss_);
  pane_.field().after(kLastWord, [] {
    callPlatform->CallPlatformEvent("jisha");
    ShowWord("text6");
  });
  // Both timers start now, so the exit comes two seconds after the last word.
  pane_.field().after(kEscapeLasts, escaped_);
  return true;
}

void BossFight::end() {
  // The exchange empties the loan, so a second call changes nothing.
  if (ownEnergy_) giantModel->UpdateEnergy(*std::exchange(ownEnergy_, std::nullopt));
}
