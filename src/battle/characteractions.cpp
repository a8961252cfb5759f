// The actions of a character: on input, and at the frame events of its animations.
#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/inputstates.h"
#include "battle/skill/frameevents.h"
#include "battle/skill/skillset.h"
#include "config/sounds.h"
#include "data/fighter.h"
#include "native/armature.h"
#include "util/sound.h"
#include "zarn/log.h"

namespace {

// Turns presses into actions and animation frames into effects. Attack, Walk and the like build a
// Press and hand it to stateEnter, which filters it by ability and passes it to the current input
// handler; the handler starts the matching action. Later the native node reports back through
// hear, which replays a stored press or deals out a frame event. The fields block and shakeCamera
// link the two halves: an action clears them, and hits and frame events then set and read them.
constexpr int kShakeAtOnce = 2;  // the one preset that does not wait for a hit
constexpr float kRollSpeed = 600;
constexpr double kRollTime = 0.25;

// Which of a record's attack sounds belongs to an animation, and which to the one that follows it.
constexpr struct {
  // During "attackone" a fresh attack plays sound 1, while a combo press plays sound 2 for the
  // blow to come.
  std::string_view movement;
  int sound, nextSound;
} kAttackSounds[] = {
    {"attack", 1, 2},     {"attackone", 1, 2},    {"attacktwo", 2, 3},    {"attackthree", 3, 4},
    {"attackfour", 4, 5}, {"airattackone", 1, 2}, {"airattacktwo", 2, 3}, {"airattackthree", 3, 0},
};

// Reads a single digit and does not compare the prefix, so the caller must have done that. "move2"
// gives 2, "move12" gives 1, and a bare "move" gives 0.
int digitAfter(std::string_view prefix, std::string_view name) {
  const char digit = name.size() > prefix.size() ? name[prefix.size()] : '0';
  return digit >= '0' && digit <= '9' ? digit - '0' : 0;
}

// An avatar without a row, or an index without an entry, gives 0, which means no push during the
// attack.
float attackMoveSpeed(const std::string& avatar, int index) {
  const auto* row = data::character_speed().find(avatar);
  const int* speed = row ? data::nth(row->attack, index) : nullptr;
  return speed ? static_cast<float>(*speed) : 0;
}

}  // namespace

// A release is never ignored. Otherwise a character that loses the ability while it walks would walk on.
void Character::stateEnter(const Press& press) {
  if (disposed_ || !abilities[enableControl]) return;
  // Lets the release of the pad through even without enableWalk; presses and holds are dropped.
  if (press.isSideways() && press.phase != Press::up && !abilities[enableWalk]) return;
  if (press.button == kTagButtonB && !abilities[enableJump]) return;
  stateEnterFunc_(*this, press);
}

void Character::Attack(Point direction) {
  if (abilities[enableAttack]) stateEnter({direction, kTagButtonA});
}

void Character::Idle() { stateEnter({{facing(), 0}, Press::kPad, Press::up}); }

void Character::Walk(Point direction) {
  if (abilities[enableWalk]) stateEnter({direction, Press::kPad, Press::hold});
}

// Needs no test of its own, since stateEnter checks enableJump for this button. Button C has no
// such check there, so Sprint tests both abilities itself.
void Character::Jump(Point direction) { stateEnter({direction, kTagButtonB}); }

void Character::Sprint(Point direction) {
  if (abilities[enableJump] && abilities[enableSprint]) stateEnter({direction, kTagButtonC});
}

// Acting gives a cloaked character away. The other two are cleared so that a hit or shake of the
// previous action does not carry over.
void Character::beginAction() {
  if (cloaked_) field_.chars().enVisible(*this);
  block = false;
  shakeCamera = 0;
}

void Character::AttackAction(Point direction) {
  if (!abilities[enableAttack]) return;
  FlipDirection(direction);
  attack();
  beginAction();
  // Must come after attack(), because the sound is looked up by the animation that is playing.
  PlayAttackSound(false);
}

void Character::JumpAttackAction(Point direction) {
  if (!abilities[enableAttack]) return;
  FlipDirection(direction);
  jumpAttack();
  beginAction();
  PlayAttackSound(false);
}

// Continues the running attack instead of starting one, so it clears the hit marks itself and asks
// for the sound of the next blow.
void Character::ComboAttack(Point direction) {
  if (!abilities[enableAttack]) return;
  block = false;
  shakeCamera = 0;
  modifyKeyFrameTimer();
  FlipDirection(direction);
  PlayAttackSound(true);
}

void Character::PlayAttackSound(bool isCombo) {
  for (const auto& attack : kAttackSounds) {
    if (attack.movement == getMovementID())
      sound->playEffect(userdata->GetAttackSoundId(isCombo ? attack.nextSound : attack.sound));
  }
}

void Character::JumpAction(Point direction) {
  const ActionState before = getActionState();
  jumpRiseWithDirection(direction);
  // The native node may refuse the jump. An unchanged state shows that, and then the cloak stays
  // and no sound plays.
  if (getActionState() == before) return;
  if (cloaked_) field_.chars().enVisible(*this);
  sound->playEffect(SOUND_ACTION_JUMP);
}

bool Character::SprintAction(Point direction) {
  if (!abilities[enableSprint]) return false;
  // Without a sprint entry there is no cooldown. With one, the cooldown begins here, and only the
  // main hero's is reported.
  if (SkillEntry* entry = GetSkillInfo(kActionStateSprint)) {
    if (!entry->isReady(field_.now())) return false;
    entry->begin_t = field_.now();
    if (this == field_.GetHero()) field_.reportSprint(entry->cd);
  }
  FlipDirection(direction);
  setActionState(kActionStateSprint);
  playAnimationWithStr("sprintstart");
  // The dust appears behind the character, so the flip has to come first. At (500, 100) it is
  // placed at (470, 160) when facing right and at (530, 160) when facing left.
  field_.showEffect(getPosition() + Point{-30 * facing(), 60}, "effect_spurt_1001")->setScale(facing(), 1);
  setDidJumpAttack(false);
  beginAction();
  sound->playEffect(SOUND_ACTION_DASH);
  return true;
}

void Character::Gasp() {
  if (getActionState() != kActionStateIdle && getActionState() != kActionStateWalk) return;
  setActionState(kActionStateGasp);
  playAnimationWithStr("gasp");
}

// A skill or a gasp keeps the direction in which it began.
void Character::FlipDirection(Point direction) {
  if (abilities[enableFlip] && !GetIsSkilling() && getActionState() != kActionStateGasp)
    flipSpriteForVelocity(direction);
}

bool Character::standsOrWalks() const {
  const ActionState state = getActionState();
  return state == kActionStateIdle || state == kActionStateWalk || state == kActionStateRun;
}

// A sprint counts as a normal attack, although its cooldown is kept in a skill entry.
AttackType Character::GetAttackType() const {
  const ActionState state = getActionState();
  if (state == kActionStateAttack || state == kActionStateJumpAttack || state == kActionStateSprint)
    return TYPE_ATTACK_NORMAL;
  return GetIsSkilling() ? TYPE_ATTACK_SKILL : TYPE_ATTACK_NONE;
}

// Only a stored press can give true. Any kind of news other than a press or a frame event is taken
// as the end of an animation.
bool Character::hear(const News& news) {
  if (disposed_) return false;
  if (news.kind == News::preEnter) {
    return abilities[enableControl] &&
           PreEnter_Module::PreEnterState(*this, {getPreEnterJoystick(), getPreEnterButton()});
  }
  if (news.kind == News::frameEvent) {
    if (news.name == "show") {
      showInFront(news.value);
    } else {
      dealFrameEvent(news.name);
    }
  } else {
    CharacterEndAni();
  }
  return false;
}

// A small fighter is hidden behind its enemy when it bites.
void Character::showInFront(const std::string& effect) {
  // The scale may already be negative from facing left, so its sign is dropped before facing() is
  // applied; otherwise the two would cancel out.
  field_.showEffect(getPosition(), effect)->setScale(std::fabs(getScaleX()) * facing(), getScaleY());
}

// A dash along the ground or through the air.
void Character::startMove(Point speed) {
  // Gravity stays off after the dash until something else sets the scale again.
  SetGravityScale(0);
  SetMoveNodeSpeed(speed);
}

void Character::dealFrameEvent(const std::string& name) {
  // The skill handlers come first and can swallow an event, even one with a name handled below.
  if (skillFrameEvent(*this, name)) return;
  if (name == "enterend" || name == "monstereffect" || name == "monstereffectend") {
    field_.Dispatch(Event::EVENT_OPENING_ANIMATION_FRAME, {this, name});
  } else if (name == "attackmove" || name == "jumpstart") {
    startMove({(name == "attackmove" ? 200.0F : 300.0F) * facing(), 0});
  } else if (name == "jumpback") {
    SetMoveNodeSpeed({-300 * facing(), 300});
  } else if (name == "rollfront" || name == "rollback") {
    slide({(name == "rollfront" ? kRollSpeed : -kRollSpeed) * facing(), 0}, kRollTime);
  } else if (name == "hurtblock") {
    // Freezes the pose for a moment. The "block" event does so only if the attack has hit, and it
    // also ends the push that update would otherwise renew.
    setCharacterKeepFrame(0.3);
  } else if (name == "block" && block) {
    setCharacterKeepFrame(0.2);
    SetMoveNodeSpeed({});
    setAttackMoveSpeed(0);
  } else if (name == "knockout") {
    setIsKnockOut(true);
  } else if (name == "stop") {
    setAttackMoveSpeed(0);
  } else if (name.starts_with("move")) {
    setAttackMoveSpeed(attackMoveSpeed(getName(), digitAfter("move", name)));
  } else if (name.starts_with("shake")) {
    shakeCamera = digitAfter("shake", name);
    // "shake2" plays now and leaves 0 behind, so that a later hit does not play it again. "shake3"
    // leaves 3 for the hits to use.
    if (shakeCamera == kShakeAtOnce) field_.camera().SetCameraShake(std::exchange(shakeCamera, 0));
  }
}
