/*
 * Runs a raid on screen, from the count-in to the result. The constructor builds field, HUD and
 * listeners, and start() follows after a delay; from then on tick() drives the clock and the
 * phases each second, while hurts and deaths arrive as events of the field. The optional outcome_
 * is the switch of the whole class: once it holds a value the fight is decided, and ticks, magics,
 * deaths and quitting no longer change it. It is set by end() or by a confirmed quit, and both
 * lead to showResult(), which reports it. The result window then leads on through leave().
 */
#include "modules/lueduo/interface/raidbattle.h"

#include "battle/joystick.h"
#include "battle/skill/magics.h"
#include "config/battle.h"
#include "config/fortress.h"
#include "config/rules.h"
#include "config/sounds.h"
#include "engine/random.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/lingdi/shared/buildings.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidclock.h"
#include "modules/lueduo/interface/raidresult.h"
#include "modules/zhandou/shared/countin.h"
#include "modules/zhandou/shared/damagenumbers.h"
#include "modules/zhandou/shared/energywarning.h"
#include "modules/zhandou/shared/gosign.h"
#include "modules/zhandou/shared/hpline.h"
#include "modules/zhandou/shared/magicrow.h"
#include "proxy/animationproxy.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

using namespace action;

constexpr double kStartDelay = 4, kEndDelay = 2;
constexpr int kMagicCooldown = 15;  // seconds, for all magics together
constexpr float kDialShaded = -3.14F, kDialClear = 3.14F;
constexpr float kBossBarHeight = 54, kMagicsBelowMiddle = 200;
constexpr float kMagicsFromRight = 335;  // at least, to keep clear of the sprint button
constexpr int kConfirmed = 1;

// What leaps out of a treasure box, and where. Essence is the last.
constexpr struct {
  const char* animation;
  Point offset;
  int sound;
} kSpills[] = {{"plunder_silver_effect", {0, 130}, SOUND_SILVER_COLLECT},
               {"plunder_jewel_effect", {-40, 120}, SOUND_JEWEL_COLLECT},
               {"plunder_elem_effect", {-70, 100}, SOUND_ELEMENT_COLLECT}};

}  // namespace

// Loads the graphics for the battlefield, the joystick, the bars and the effects. The constructor
// loads none of them itself, so this has to come first.
void RaidBattle::load(const FightData& fight) {
  loader::LoadBattlefield(fight.cast());
  loader::LoadJoystick();
  HpLine::load();
  for (const char* module :
       {"zhandou", "tongyong", "lueduo", "plunder_star", "plunder_coin", "plunder_jewel", "plunder_elem"})
    resourceProxy->LoadResourceByModule(module);
}

RaidBattle::RaidBattle(const FightData& fight, int extraSeconds)
    : hero_(fight.role),
      isRevenge_(fight.is_revenge),
      talents_(isRevenge_ ? MercenaryTalents() : MercenaryTalents(fight)),
      field_(Battlefield::Create(fight)),
      raid_(*field_, fight),
      seconds_(kRaidSeconds + extraSeconds) {
  setName("raid");
  addChild(field_);
  field_->camera().SetScaleCamera(DEFENCE_MAP_CAMERA_SCALE);
  addHud(fight);
  listen();
  hud_->addChild(newCountIn(together({popIn("ui_novice_go.png"), fadeOut(1)})));
  field_->after(kStartDelay, [this] { start(); });
}

void RaidBattle::addHud(const FightData& fight) {
  addChild(hud_, ORDER_OBJECT_UI);
  // The joystick has nobody to control until start() gives it the hero, so he cannot be moved
  // during the count-in.
  field_->newJoystick(*hud_)->SetControlCharacter(nullptr);
  hud_->addChild(DamageNumbers::create(field_));

  const auto bars = HpLine::create(fight);
  bars->follow(field_);
  bars->HideExitBtn();
  bars->SetTitle(fight.role->nick);
  hud_->addChild(bars);
  bars_ = bars;

  const auto clock = std::make_shared<RaidClock>();
  clock->SetTime(seconds_);
  hud_->addChild(clock);
  clock_ = clock;

  const auto magics = std::make_shared<MagicRow>([this](int id) { useMagic(id); });
  // Centred on wide screens, but kept 335 from the right edge on narrow ones. At a width of 960
  // the centre, 480, is less than 625 and is used; at 600 the limit of 265 is less than 300.
  magics->setPosition(std::min(display::center().x, display::width() - kMagicsFromRight),
                      display::center().y - kMagicsBelowMiddle);
  hud_->addChild(magics);
  magics_ = magics;

  hud_->addChild(newRaidExit([this] { askToQuit(); }));
}

void RaidBattle::listen() {
  field_->AddListener(this, Event::EVENT_CHARACTER_HURT, [this](const HurtReport& hurt) {
    if (raid_.countHurt(hurt)) spillLoot(*hurt.target);
  });
  field_->AddListener(this, Event::EVENT_CHARACTER_DIE,
                      [this](const CharacterDeath& death) { onDeath(*death.target); });
  field_->AddListener(this, Event::EVENT_CHARACTER_COMBO,
                      [this](const CharacterCombo& combo) { Dispatch(Event::EVENT_CHARACTER_COMBO, combo); });
  warnOfEnergy(*field_, MSG_WARM);
}

void RaidBattle::start() {
  magicReady_ = true;
  field_->joystick()->SetControlCharacter(field_->GetHero());
  field_->SetBattleIsStart(true);
  // Repeats each second until the callback returns true. The outcome is looked at twice because it
  // may be set between two ticks or by the tick itself.
  field_->every(1, [this] {
    if (!outcome_) tick();
    return outcome_.has_value();
  });
}

void RaidBattle::tick() {
  clock_->SetTime(--seconds_);
  // Time running out ends the raid before the phase moves on, so no sign or boss bar appears in
  // the last second.
  if (seconds_ == 0) return end();
  const Raid::Phase phase = raid_.advance();
  // The raid advances each second, but the HUD changes only when the phase does. exchange() stores
  // the new phase and returns the old one, so a repeated phase stops here.
  if (std::exchange(shownPhase_, phase) == phase) return;
  if (phase == Raid::Phase::open) {
    const auto sign = GoSign::create();
    hud_->addChild(sign);
    goSign_ = sign;
    return;
  }
  // Any change to a phase other than open takes the sign away, brings the boss bar and slides the
  // clock down to make room for it.
  if (goSign_) goSign_->removeFromParent();
  bars_->ShowBoss();
  clock_->runAction(moveBy(0.3, {0, -kBossBarHeight}, Ease::out));
}

void RaidBattle::onDeath(Character& dead) {
  // Traps are reported even after the outcome is fixed, which is why this comes before the check
  // below. The cast relies on isTrap() having recognised the userdata.
  if (Raid::isTrap(dead))
    Dispatch(Event::EVENT_PLUNDER_DELETE_MONSTER, static_cast<const Vo_Jianzhu_Class&>(*dead.userdata).uid);
  if (outcome_) return;
  // The death must be counted before the stars are shown and the end is tested, as both read the
  // raid's new outcome.
  raid_.countDeath(dead);
  clock_->showStars(raid_.outcome().star());
  talents_.sayLastWords(*dead.userdata, *hero_);
  if (&dead == field_->GetHero() || raid_.outcome().beastdead()) end();
}

void RaidBattle::spillLoot(const Character& box) {
  // Without the element miner's function, the last entry of kSpills is left out. The draw counts
  // from 1, so of two kinds it gives 1 or 2, that is index 0 or 1, and essence cannot come up.
  // Essence must therefore stay last in the table.
  const auto kinds =
      std::size(kSpills) - (funcModel->GetFuncSwitch(namesOf(Manor::ElementMiner).function) ? 0 : 1);
  const auto& spill = kSpills[(*chance)(static_cast<double>(kinds)) - 1];
  AnimationProxy::PlayOnce(field_->layer(), spill.animation, box.getPosition() + spill.offset,
                           ORDER_OBJECT_MONSTER);
  sound->playEffect(spill.sound);
}

// Nothing happens before start(), during the shared cooldown, after the outcome, or if the hero
// has none of this magic left. The count is lowered in the hero's own record, so it stays lowered
// after the raid.
void RaidBattle::useMagic(int id) {
  const auto owned = hero_->magics.find(id);
  if (!magicReady_ || outcome_ || owned == hero_->magics.end() || owned->second.count <= 0) return;
  Vo_Zhouwu_Class& magic = owned->second;
  magicReady_ = false;
  magics_->setCount(id, --magic.count);
  magics_->SetCD(kDialShaded);
  castMagic(*field_, id, magic.row->buff, magic.level);
  Dispatch(Event::EVENT_PLUNDER_USE_MAGIC, id);
  // The dial goes from -3.14 to 3.14 in 15 steps; after 5 seconds it stands a third of the way, at
  // about -1.05. The last line both frees the magics and, by returning true at 15, stops the
  // timer.
  field_->every(1, [this, seconds = 0]() mutable {
    magics_->SetCD(std::lerp(kDialShaded, kDialClear, static_cast<float>(++seconds) / kMagicCooldown));
    return magicReady_ = seconds >= kMagicCooldown;
  });
}

// The fight goes on behind the question, but the result is that of the moment at which the player tapped.
void RaidBattle::askToQuit() {
  if (!field_->isStarted() || outcome_) return;
  const auto answered = [this, outcome = raid_.outcome()](int button) {
    // If the raid has ended by itself while the question was open, its outcome stands and the
    // answer is ignored.
    if (button != kConfirmed || outcome_) return;
    outcome_ = outcome;
    showResult();
  };
  const auto question = Dialog::create({.content = say("确定要退出掠夺?"), .func = answered, .num = 2});
  addChild(question, ORDER_OBJECT_UI + 1);
  question_ = question;
}

// Called only while outcome_ is empty, by tick() and onDeath(), so it runs once. Fixing the
// outcome first keeps deaths during the two seconds of delay from changing the result.
void RaidBattle::end() {
  outcome_ = raid_.outcome();
  field_->chars().SetIsRunAI(false);
  field_->after(kEndDelay, [this] { showResult(); });
}

void RaidBattle::showResult() {
  // end() has done this already, but a confirmed quit comes straight here.
  field_->chars().SetIsRunAI(false);
  field_->Freeze();
  hud_->setVisible(false);
  if (question_) question_->removeFromParent();
  if (outcome_->winner()) sound->playEffect(SOUND_WIN);
  const auto result = std::make_shared<RaidResult>(outcome_->star(), [this] { leave(); });
  addChild(result, ORDER_OBJECT_UI + 1);
  // Kept before the events go out, so that loot arriving in answer finds the window to fill.
  result_ = result;
  Dispatch(Event::EVENT_PLUNDER_ENTER_RESULT);
  Dispatch(Event::EVENT_PLUNDER_FIGHT_OVER, *outcome_);
}

// Leaves without result or report. The wait runs on this node and not on the field, which has just
// been frozen.
void RaidBattle::abandon() {
  field_->Freeze();
  if (question_) question_->removeFromParent();
  runAction(sequence({wait(kEndDelay), call([this] { leave(); })}));
}

void RaidBattle::leave() {
  Dispatch(isRevenge_ ? Event::EVENT_REVENGE_BACK_TO_MAIL : Event::EVENT_PLUNDER_GET_INFO);
}

void RaidBattle::RefreshPlunderResult(const pb::plunder::onOver& loot) {
  // Loot that arrives while no result window is shown is dropped.
  if (result_) result_->RefreshData(loot);
}
