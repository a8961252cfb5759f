/*
 * Stages a fight between two heroes and reports who won. The constructor builds the field, hands
 * both heroes to the AI, aims the camera and lays numbers, bars and the count-in on top; the
 * battle starts when the count-in runs its action. From then on deaths drive it: the first one of
 * a hero stops the AI and, after a delay, calls the callback.
 */
#include "modules/jingjichangzhandou/interface/jingjichangzhandoupane.h"

#include <utility>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/battle.h"
#include "config/game.h"
#include "config/sounds.h"
#include "modules/zhandou/shared/arenabars.h"
#include "modules/zhandou/shared/countin.h"
#include "modules/zhandou/shared/damagenumbers.h"
#include "util/sound.h"

namespace {

constexpr double kWeightScale = 0.5;  // hits throw them further
constexpr float kZoom = 1.2F;
constexpr double kEndDelay = 2;

}  // namespace

std::shared_ptr<Vo_Juese_Class> arenaFighter(const Vo_Juese_Class& hero, double hpFactor) {
  auto fighter = std::make_shared<Vo_Juese_Class>(hero);
  // Scales the maximum as well, so the fighter starts with full health: 1000 points with a factor
  // of 4 become 4000 of 4000.
  fighter->hp = fighter->maxhp = hero.maxhp * hpFactor;
  fighter->sp = fighter->maxsp;
  fighter->weightScale = kWeightScale;
  if (fighter->nick.empty()) fighter->nick = say("无名氏");
  return fighter;
}

ArenaBattle::ArenaBattle(const FightData& fight, std::function<void(bool won)> onEnd)
    : onEnd_(std::move(onEnd)) {
  const auto field = Battlefield::Create(fight);
  addChild(field);
  // Has to be set before prepare() and followBoth(), which reach the field through it.
  field_ = field;
  prepare(*field->GetHero());
  prepare(*field->GetEnemyArena());
  field->AddListener(this, Event::EVENT_CHARACTER_DIE,
                     [this](const CharacterDeath& death) { decide(*death.target); });
  if (GameConfig::arena_control) {
    // prepare() has just put this hero under the AI too; with the joystick the player steers it
    // instead.
    field->GetHero()->SetIsRunAI(false);
    field->newJoystick(*this);
  }
  followBoth();
  addChild(DamageNumbers::create(field), ORDER_OBJECT_UI);
  addChild(std::make_shared<ArenaBars>(fight.role, fight.enemy), ORDER_OBJECT_UI);
  addChild(newCountIn(action::call([this] { field_->SetBattleIsStart(true); })), ORDER_OBJECT_UI);
  sound->playMusic(BACKGROUND_MUSIC_FIGHTING);
}

void ArenaBattle::prepare(Character& fighter) {
  field_->chars().AddAI(fighter);
  fighter.abilities.setBase(enableHurtAction, false);
}

void ArenaBattle::followBoth() {
  const auto middle = [hero = field_->GetHero(), enemy = field_->GetEnemyArena()] {
    return (hero->getPosition() + enemy->getPosition()) * 0.5F;
  };
  BattleCamera& camera = field_->camera();
  camera.SetScaleCamera(kZoom);
  camera.SetCameraFollowFunc(middle);
  camera.SetCameraPos(middle());
}

void ArenaBattle::decide(const Character& dead) {
  const bool won = &dead == field_->GetEnemyArena();
  // The callback is empty when sparring and also once a death has decided, so later deaths end
  // here.
  if (!onEnd_ || (!won && &dead != field_->GetHero())) return;  // a hero's summoned helper decides nothing
  field_->chars().SetIsRunAI(false);
  // Taking the callback out of the member makes the first death final: if the other hero falls
  // within the two seconds, the result stays.
  field_->after(kEndDelay, [won, onEnd = std::exchange(onEnd_, nullptr)] { onEnd(won); });
}
