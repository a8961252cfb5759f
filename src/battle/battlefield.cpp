/*
 * Builds one battle and drives it frame by frame. A repeating action calls `update`, which
 * advances the frame counter and then runs timers, characters and skills; the battle's clock is
 * derived from that counter. Hurts and deaths come in through the report methods, which show them
 * and pass them on as events. `Freeze` stops the battle in place, and `Dispose` also empties the
 * scene.
 */
#include "battle/battlefield.h"

#include "battle/character.h"
#include "battle/giant.h"
#include "battle/hiteffect.h"
#include "battle/joystick.h"
#include "battle/skill/skills.h"
#include "battle/stage.h"
#include "config/sounds.h"
#include "engine/entry.h"
#include "engine/random.h"
#include "enginewrap/display.h"
#include "native/armature.h"
#include "native/physics.h"
#include "util/sound.h"
#include "valueobject/guaiwu_vo.h"

namespace {

constexpr std::int64_t kClockStart = 1'000'000;  // milliseconds; longer than any cooldown
constexpr int kFramesPerSecond = 60;
constexpr double kSpInterval = 1, kHpInterval = 5, kVisibilityInterval = 0.5, kWaveInterval = 3;  // seconds
constexpr double kSpGain = 2;  // every second, and for every hit taken
constexpr int kWaves = 10;

// A timer is repeated as long as its call returns false, so this wrapper makes a plain call repeat
// until the battle is frozen.
std::function<bool()> forever(std::function<void()> call) {
  return [call = std::move(call)] {
    call();
    return false;
  };
}

}  // namespace

// Building waits until a shared pointer owns the field, because `shared_from_this()` does not work
// during construction.
std::shared_ptr<Battlefield> Battlefield::Create(const FightData& fight) {
  const auto field = std::make_shared<Battlefield>(fight);
  field->build(fight);
  return field;
}

Battlefield::Battlefield(const FightData& fight)
    : layout_(fight.layout ? *fight.layout : mapLayout(fight.map.copy_id, fight.map.copy_sub_id)),
      layer_(Layer::create(display::size())),
      world_(std::make_shared<PowerBoxWorld>()),
      hits_(*this, fight.techs),
      shadows_(*layer_, layout_),
      giant_(std::make_unique<GiantChange>(*this)),
      fightArea_(0, layout_.width) {}

Battlefield::~Battlefield() = default;

void Battlefield::build(const FightData& fight) {
  addChild(layer_);
  addMapLayers(*layer_, layout_);
  layer_->addChild(world_, ORDER_LAYER_CHARACTER);
  skills_ = std::make_unique<BattleSkills>(*this);
  if (layout_.transport) {
    const auto marker = Node::create();
    marker->setPosition(*layout_.transport);
    layer_->addChild(marker, ORDER_OBJECT_MONSTER);
    transport = marker;
  }
  openPortals();
  // Without a schedule there are no characters or regeneration, and `live_` stays false, so
  // `settle` does nothing. Timers and portals still run.
  if (fight.isSchedule) {
    addMapOutlines(*world_, layout_);
    InitCharacters(fight);
    hits_.SetHitResultActive(true);
    every(kSpInterval, forever([this] { regenerateSp(); }));
    every(kHpInterval, forever([this] { regenerateHp(); }));
    every(kVisibilityInterval, forever([this] { chars_.checkVisibility(); }));
  }
  camera_.InitCamera(GetHero());
  live_ = fight.isSchedule;
  runAction(action::forever(action::call([this] { update(); })));
}

void Battlefield::SetBattleIsStart(bool started) {
  started_ = started;
  chars_.SetIsRunAI(started);
}

// Stopping the actions also ends the calls of `update`, so the battle's clock stands still.
// Dropped timers are not resumed.
void Battlefield::Freeze() {
  started_ = false;
  stopAllActions();
  RemoveAllListeners();
  hits_.SetHitResultActive(false);
  if (joystick_) joystick_->stopJoystick();
  timers_.clear();
}

// The parts stay in memory: a hit or a skill of theirs may be the caller.
void Battlefield::Dispose() {
  // The flag is set before the rest, so a nested call returns at once and `every` accepts no more
  // timers.
  if (std::exchange(disposed_, true)) return;
  live_ = false;
  Freeze();
  chars_.Hide();
  layer_->removeAllChildren();
  layer_->removeFromParent();
}

// Time is counted in frames, not taken from the real clock: after 90 frames it is 1,001,500. A
// single frame adds 16, as fractions are cut off.
std::int64_t Battlefield::now() const { return kClockStart + frame_ * 1000 / kFramesPerSecond; }

void Battlefield::after(double seconds, std::function<void()> call) {
  // Returning true ends the timer after its first call.
  every(seconds, [call = std::move(call)] {
    call();
    return true;
  });
}

void Battlefield::every(double seconds, std::function<bool()> call) {
  if (disposed_) return;
  // Half a second is 30 frames. Very short times are raised to one frame, as `runTimers` expects a
  // new timer to be due in a later frame.
  const std::int64_t frames = std::max<std::int64_t>(1, std::llround(seconds * kFramesPerSecond));
  timers_.push_back(std::make_shared<Timer>(Timer{std::move(call), frames, frame_ + frames}));
}

// The counter goes first, so that timers, characters and skills see the same time. A timer or a
// character may dispose of the battle on the way, which is why the flag is checked before the
// skills.
void Battlefield::update() {
  ++frame_;
  runTimers();
  chars_.runDelayedCalls();
  chars_.updateCharacters(Director::frameTime, started_);
  if (started_) partRivals();
  if (!disposed_) skills_->update(Director::frameTime);
}

// Two heroes in the arena who stand still in the same place could not be told from each other, and their
// scripts start nothing there.
void Battlefield::partRivals() {
  constexpr float kApart = 84, kSpeed = 150;
  Character *hero = GetHero(), *rival = GetEnemyArena();
  const auto standsStill = [](Character* one) {
    return one && one->GetHp() > 0 && one->getActionState() == kActionStateIdle;
  };
  if (!standsStill(hero) || !standsStill(rival)) return;
  const Point way = rival->getPosition() - hero->getPosition();
  // Being far enough apart on either axis will do.
  if (std::fabs(way.x) >= kApart || std::fabs(way.y) >= kApart) return;
  // Each moves away from the other: with the hero at 500 and the rival at 460, the rival goes left
  // and the hero right. On the same spot the rival goes right.
  const Point aside{way.x < 0 ? -kSpeed : kSpeed, 0};
  rival->MoveNodeWithSpeed(aside);
  hero->MoveNodeWithSpeed(Point{} - aside);
}

// A call may add timers, or end the battle.
void Battlefield::runTimers() {
  // The loop counts by index and asks for the size each time, because a call may grow or clear the
  // vector. The copied pointer keeps the running timer alive even when `Freeze` clears the list.
  for (std::size_t i = 0; i < timers_.size(); ++i) {
    if (timers_[i]->due != frame_) continue;
    const auto timer = timers_[i];
    enter("battle timer", [&] {
      // A timer that goes on gets a later due frame; a finished one keeps the current frame and is
      // erased below.
      if (!timer->call()) timer->due += timer->frames;
    });
  }
  std::erase_if(timers_, [this](const auto& timer) { return timer->due <= frame_; });
}

// Shadows and camera follow after the physics, so that they never lag a frame behind.
void Battlefield::settle() {
  // Exchanging the frame number makes a second call within the same frame do nothing.
  if (!live_ || std::exchange(settledFrame_, frame_) == frame_) return;
  shadows_.UpdateShadows();
  camera_.Update();
}

void Battlefield::regenerateSp() {
  for (const Character* character : chars_.GetSceneCharacters()) {
    BattleUnit& unit = *character->userdata;
    // The gain is meant per second, and fits only while the timer's interval is one second. With
    // 99 of 100 the result is 100, not 101.
    if (unit.sp < unit.maxsp) unit.sp = std::min(unit.sp + kSpGain, unit.maxsp);
  }
}

void Battlefield::regenerateHp() {
  for (const Character* character : chars_.GetSceneCharacters()) {
    BattleUnit& unit = *character->userdata;
    const bool heals =
        character->c_type == TYPE_CHARACTER_HERO || character->c_type == TYPE_CHARACTER_MERCENARY;
    // The dead do not heal, so regeneration cannot revive anyone.
    if (heals && unit.hp > 0 && unit.hp < unit.maxhp)
      unit.hp = std::min(unit.hp + unit.recover_hp, unit.maxhp);
  }
}

void Battlefield::reportHurt(const HurtReport& report) {
  Character& target = *report.target;
  const bool isMainHero = &target == GetHero();
  // The effect is shown first, since its place is needed for the hurt reaction and for the damage
  // number.
  const Point place = Damage_Get_Position(showHitEffect(*this, report));
  if (isMainHero) playHurtSound(*target.userdata);
  target.BeHurt(place);
  target.userdata->AddSp(kSpGain);
  Dispatch(Event::EVENT_CHARACTER_DAMAGE_NUMBER,
           {report.damage, place, report.isCrit, report.directionX, isMainHero, report.isHeadShot});
  Dispatch(Event::EVENT_CHARACTER_HURT, report);
}

void Battlefield::reportSprint(double cooldown) {
  if (joystick_) joystick_->SprintCD(cooldown);
}

void Battlefield::reportDeath(Character* killer, Character& dead) {
  // A character given as its own killer leaves without sound or effect, but its death is still
  // dispatched.
  if (killer != &dead) {
    const bool isBuilding = dead.c_type == TYPE_CHARACTER_BUILDING;
    sound->playEffect(isBuilding            ? SOUND_ACTION_KORRIN_MOVE
                      : dead.special_dead() ? SOUND_DEFENCE2  // a thud, for the many that fly back
                                            : SOUND_ACTION_DEATH);
    if (!dead.special_dead())
      showEffect(dead.getPosition(), isBuilding ? "effect_Death_boon" : "effect_Death");
  }
  const bool isMainHero = &dead == GetHero();
  if (!isMainHero) shadows_.RemoveCharacterShadow(dead);  // the hero keeps it for its revival
  Dispatch(Event::EVENT_CHARACTER_DIE, {&dead, killer});
  // Removal comes last, so `dead` is still among the characters while the event is dispatched. The
  // hero is not removed at all.
  if (!isMainHero) chars_.RemoveCharacter(dead);
}

std::shared_ptr<EffectFigure> Battlefield::showEffect(Point place, const std::string& name) {
  const auto effect = powerArmature->showEffect(place, name);
  // After disposal the effect is still returned, but not added to the emptied layer.
  if (!disposed_) layer_->addChild(effect, ORDER_LAYER_FRONT);
  return effect;
}

// The fight area, the physics and the camera each hold their own copy of the border, so they have
// to be changed together.
void Battlefield::SetBorder(float left, float right) {
  fightArea_ = {left, right};
  world_->setBorder({left, 0}, {right, 0});
  camera_.SetLockBorder({.lock_left = left, .lock_right = right});
}

// The pointer is null once the character is gone, and does not keep it alive; it should not be
// stored.
Character* Battlefield::GetEnemyArena() const { return enemy_.lock().get(); }
Character* Battlefield::GetBoss() const { return boss_.lock().get(); }

void Battlefield::SetMainChar(Character& character) {
  chars_.SetMainChar(&character);
  camera_.SetCameraFollowTarget(&character);
  if (joystick_) joystick_->SetControlCharacter(&character);
}

// The joystick lives as a child of `parent`; the caller gets only a weak handle.
Weak<Joystick> Battlefield::newJoystick(Node& parent) {
  const auto joystick = Joystick::create(std::static_pointer_cast<Battlefield>(shared_from_this()));
  joystick->SetControlCharacter(GetHero());
  parent.addChild(joystick);
  return joystick_ = joystick;
}

void Battlefield::openPortals() {
  if (layout_.monsterenter.empty()) return;
  std::vector<Weak<Node>> portals;
  for (const Point place : layout_.monsterenter) {
    const auto portal = powerArmature->createEffect("effect_monster_Delivery");
    portal->setPosition(place);
    layer_->addChild(portal, ORDER_OBJECT_MONSTER);
    portals.emplace_back(portal);
  }
  // The count lives in the timer's own call. The first wave comes after 3 seconds with 9
  // remaining, the tenth after 30 with 0, and the next call, after 33, hides the portals and ends
  // the timer.
  every(kWaveInterval, [this, portals, remaining = kWaves]() mutable {
    if (remaining > 0) {
      sendWave(--remaining);
      return false;
    }
    for (const auto& portal : portals) portal->setVisible(false);
    return true;
  });
}

void Battlefield::sendWave(int remaining) {
  if (layout_.monster.empty()) return;
  MonsterWave wave{.remain_present_monster_num = remaining};
  // Each portal draws its own monster, so a wave may hold the same kind several times.
  for (const Point place : layout_.monsterenter) {
    const MapMonster& drawn = chance->pick(layout_.monster);
    wave.monsters.push_back({std::make_shared<Vo_Guaiwu_Class>(drawn.monsterId, drawn.attrId), place});
  }
  // The wave only describes its monsters; they are created when a receiver of the event calls
  // `init`. That may be later, so the call must cope with a battle that is destroyed, or disposed
  // of but still in memory.
  wave.init = whileAlive(this, [this](const std::vector<PlacedMonster>& monsters) {
    if (disposed_) return;
    for (const auto& [vo, position] : monsters) CreateMonster(vo, position);
  });
  Dispatch(Event::EVENT_CHARACTER_PRESENT, wave);
}
