/*
 * Runs the change into a giant, from the energy of kills to the return. A request passes the
 * checks and empties the gauge; events of the field then start the clock and end the form. The
 * energy itself lives in the model, and the HUD is redrawn from it. Two flags block requests: a
 * hold can be lifted, a ban stays.
 */
#include "modules/zhandou/interface/giantform.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/giant.h"
#include "battle/skill/skills.h"
#include "config/functions.h"
#include "config/game.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/juexing/juexing_s.h"
#include "modules/zhandou/shared/hpline.h"
#include "ui/toast.h"

GiantForm::GiantForm(Battlefield& field, HpLine& hud, bool suitsTheCopy)
    : field_(field), hud_(hud), suitsTheCopy_(suitsTheCopy) {
  hud.SetShowShake(suitsTheCopy);
  showEnergy(giantModel->GetGiantEnergy());
  field.AddListener(this, Event::EVENT_CHARACTER_CHANGE_TO_GAINT, [this] { request(); });
  field.AddListener(this, Event::EVENT_CHARACTER_GAINT_START_COUNT_TIME, [this] { countTime(); });
  field.AddListener(this, Event::EVENT_CHARACTER_GAINT_TO_HERO, [this] { end(); });
}

void GiantForm::onEnter() {
  // The handler refers to this object, so onExit must take it back. While the game is paused,
  // shakes aren't even counted.
  sensor_ = sensorProxy->RegisterAccelerateHandler([this] {
    if (!director->isPaused() && shakes_.shake(gameClock->milliseconds())) request();
  });
}

void GiantForm::onExit() { sensorProxy->UnRegisterAccelerateHandler(sensor_); }

void GiantForm::gainEnergy(const Character& killed) {
  // Energy comes when the roll is below the probability: with 30, a roll of 29 gains and one of 30
  // does not.
  if (GameConfig::gaint_energy_probability <= (*chance)(100) || !funcModel->GetFuncSwitch(kGiantFunction))
    return;
  const int amount = (*chance)(GameConfig::gaint_energy_lower_limit, GameConfig::gaint_energy_upper_limit);
  field_.skills().orbs().Create(killed, amount);
  showEnergy(giantModel->AddEnergy(amount));
}

void GiantForm::showEnergy(int energy) {
  hud_.SetPower(static_cast<double>(energy) / GiantModel::GetChangeGiantValue());
}

void GiantForm::hold(bool held) {
  isHeld_ = held;
  // Ending a hold doesn't bring the button back once the form is forbidden.
  hud_.SetShowShake(suitsTheCopy_ && !held && !isForbidden_);
  showEnergy(giantModel->GetGiantEnergy());
}

void GiantForm::forbid() {
  isForbidden_ = true;
  hud_.SetShowShake(false);
}

void GiantForm::request() {
  if (isHeld_ || isForbidden_ || !giantModel->CanChange()) return;
  if (!suitsTheCopy_) return showToast({say("此环境不适合变身巨人"), MSG_WARM, 2});
  if (!field_.giant().Change(giantModel->GetVo()->star, *this)) return;
  // Spent only after the change has succeeded, so a refusal keeps the gauge.
  giantModel->UpdateEnergy(0);
  hud_.SetShowShake(false);
}

// The call is dropped with a giant that falls before its time.
void GiantForm::countTime() {
  const int duration = giantModel->duration();
  hud_.SetShowShake(true);
  hud_.SetPowerEndTime(duration);
  field_.chars().AddCharacterDelayFunc(
      *field_.GetHero(), [this] { end(); }, duration);
  giantService->Transformers();
}

void GiantForm::end() {
  // Both the timer and the field's event lead here; the check keeps the return from being reported
  // twice.
  if (!field_.giant().isGiant()) return;
  field_.giant().BackToHero();
  giantService->TransformersEnd();
  hud_.SetPowerEndTime(0);
  showEnergy(giantModel->GetGiantEnergy());
}
