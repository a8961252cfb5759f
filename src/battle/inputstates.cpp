/*
 * Decides by the character's action state what a press does. input() looks the state up in
 * kHandlers, notes a fresh press in the character as the one that waits, and runs the live
 * handler; PreEnterState later hands a waiting press to the replay handler of the state then
 * running. A press that changed the state is used up and waits no longer. Giants and the boss
 * start their skills without the table, though a giant's sideways presses still go through
 * input().
 */
#include "battle/inputstates.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "battle/character.h"
#include "engine/random.h"

namespace {

constexpr float kDropSpeed = 70;
constexpr double kRollSafety = 0.5;  // seconds

bool isAttack(const Press& press) { return press.button == kTagButtonA; }
// With the pad down the button is no jump: onGround turns it into a drop.
bool isJump(const Press& press) { return press.button == kTagButtonB && press.direction.y >= 0; }
bool isSkill(const Press& press) { return isAttack(press) && press.direction.y != 0; }

// Up is skill 1 on the ground and 3 in the air; down is 2 and 4.
bool startSkill(Character& character, const Press& press, bool inAir) {
  return character.StartSkill(Character::SwitchNumToState((press.direction.y > 0 ? 1 : 2) + (inAir ? 2 : 0)));
}

void pressButton(Character& character, const Press& press, bool inAir) {
  // Skills come first, since isAttack holds for them as well.
  if (isSkill(press)) {
    startSkill(character, press, inAir);
  } else if (isAttack(press)) {
    if (inAir) {
      character.JumpAttackAction(press.direction);
    } else {
      character.AttackAction(press.direction);
    }
  } else if (isJump(press)) {
    character.JumpAction(press.direction);
  } else if (press.button == kTagButtonC) {
    character.SprintAction(press.direction);
  }
}

void dropDown(Character& character) {
  character.setActionState(kActionStateJumpDown);
  character.playAnimationWithStr("jumpfall");
  character.SetMoveNodeSpeed({0, -kDropSpeed});
}

void stop(Character& character) {
  // State and speed are read before idle() can change them. One percent of the sideways speed is
  // left, and the vertical speed is kept.
  const bool ran = character.getActionState() == kActionStateRun;
  const Point speed = character.GetMoveNodeSpeed();
  character.SetMoveNodeSpeed({speed.x * 0.01F, speed.y});
  character.idle();
  if (ran) character.setRunDelay(0.05);
}

// Live input.

void onGround(Character& character, const Press& press) {
  const ActionState state = character.getActionState();
  if (press.phase == Press::up) {
    if (state != kActionStateIdle) stop(character);
  } else if (press.phase == Press::hold) {
    if (press.isSideways()) character.moveWithDirection(press.direction);
  } else if (press.isSideways()) {
    if (state != kActionStateRun) character.walkWithDirection(press.direction);
  } else if (press.button == kTagButtonB && press.direction.y < 0) {
    if (state == kActionStateIdle) dropDown(character);
  } else {
    pressButton(character, press, false);
  }
}

void inAir(Character& character, const Press& press) {
  if (press.phase == Press::up) return;
  if (press.isSideways()) return character.moveWithDirection(press.direction);
  if (press.phase == Press::down) pressButton(character, press, true);
}

void landing(Character& character, const Press& press) {
  if (press.phase == Press::up) return;
  if (press.isSideways()) {
    character.idle();
    character.walkWithDirection(press.direction);
  } else if (press.phase == Press::down && isJump(press)) {
    character.JumpAction(press.direction);
  }
}

void knockedOut(Character& character, const Press& press) {
  // The jump button breaks the fall, whatever the direction: the character rolls, hops straight up
  // with 0.3 of its jump force and cannot be beaten for half a second.
  if (press.phase != Press::down || press.button != kTagButtonB) return;
  character.setActionState(kActionStateRoll);
  character.playAnimationWithStr("uke");
  character.SetMoveNodeSpeed({0, character.getJumpForce() * 0.3F});
  character.Unbeatable(kRollSafety);
}

// A press that has waited.

bool jumpOut(Character& character, const Press& press) {
  if (!isJump(press)) return false;
  character.idle();
  character.JumpAction(press.direction);
  return true;
}

bool afterAttack(Character& character, const Press& press) {
  const bool inAir = character.getActionState() == kActionStateJumpAttack;
  if (isSkill(press)) return startSkill(character, press, inAir);
  if (isAttack(press)) character.ComboAttack(press.direction);
  // A combo step answers false here, since an attack press is no jump. A jump attack cannot be
  // left by a jump either.
  return !inAir && jumpOut(character, press);
}

bool afterLanding(Character& character, const Press& press) {
  if (isSkill(press)) return startSkill(character, press, false);
  if (!isAttack(press)) {
    landing(character, press);
    return false;
  }
  character.idle();
  character.AttackAction(press.direction);
  return true;
}

bool afterSprint(Character& character, const Press& press) {
  return press.button == kTagButtonC && character.SprintAction(press.direction);
}

bool afterSkill(Character& character, const Press& press) {
  const int slot = character.GetCurrentSkillId();
  // Of the four skills, the first is the one that a jump can cut short.
  if (!isAttack(press)) return slot == 1 && jumpOut(character, press);
  const bool inAir = slot == 3 || character.getFloatState();
  // Skill 3 lets only the down skill follow, and since it counts as in the air, that is slot 2 + 2
  // = 4. The other skills let both up and down follow.
  if (isSkill(press)) return (slot != 3 || press.direction.y < 0) && startSkill(character, press, inAir);
  if (!character.abilities[enableAttack]) return false;
  // The skill's state has to be left before the plain attack is asked for. After skill 3 the
  // falling animation is set along with it.
  character.setActionState(inAir ? kActionStateJumpFall : kActionStateIdle);
  if (slot == 3) character.playAnimationWithStr("jumpfall");
  character.AttackAction({});
  return true;
}

// A state without a row drops every input; one with a row at least lets a press wait.
struct Handler {
  ActionState state;
  void (*live)(Character&, const Press&) = nullptr;
  bool (*replay)(Character&, const Press&) = nullptr;
};
// A row with nothing but a state, such as kActionStateHurt, does nothing with a press at once.
// input() has noted it by then, and it can still act if a state with a replay handler follows.
constexpr Handler kHandlers[] = {
    {kActionStateIdle, onGround},
    {kActionStateWalk, onGround},
    {kActionStateRun, onGround},
    {kActionStateJumpRise, inAir},
    {kActionStateJumpFall, inAir},
    {kActionStateJumpLand, landing, afterLanding},
    {kActionStateKnockedOut, knockedOut},
    {kActionStateAttack, nullptr, afterAttack},
    {kActionStateJumpAttack, nullptr, afterAttack},
    {kActionStateSprint, nullptr, afterSprint},
    {kActionStateSpecialSkill, nullptr, afterSkill},
    {kActionStateSpecialSkill2, nullptr, afterSkill},
    {kActionStateSpecialSkill3, nullptr, afterSkill},
    {kActionStateSpecialSkill4, nullptr, afterSkill},
    {kActionStateAttackTwo},
    {kActionStateAttackThree},
    {kActionStateRunAttack},
    {kActionStateJumpStart},
    {kActionStateJumpDown},
    {kActionStateHurt},
};

const Handler* handlerOf(const Character& character) {
  const auto* found = std::ranges::find(kHandlers, character.getActionState(), &Handler::state);
  return found == std::end(kHandlers) ? nullptr : found;
}

// The slots of a giant's skills, by the button that casts them.
struct GiantButtons {
  std::string_view avatar;
  int up = 1, down = 2, attack = 3, sprint = 4;
};
constexpr GiantButtons kGiantButtons[] = {
    {"monster_2008", 4, 1, 2, 3},
    {"monster_2009", 4, 1, 2, 3},
    {"monster_2010", 2, 4, 1, 3},
    {"monster_2011", 1, 3, 4, 2},
};

}  // namespace

namespace PreEnter_Module {

void input(Character& character, const Press& press) {
  const Handler* handler = handlerOf(character);
  if (!handler) return;
  const bool goesAhead = press.isSideways() && press.direction.x == character.facing();
  // Holds, releases and a step the way the character already faces are not kept as waiting. The
  // press is noted before the handler runs, because the handler may use it up at once.
  if (press.phase == Press::down && !goesAhead) {
    character.setPreEnterIsActive(true);
    character.setPreEnterJoystick(press.direction);
    character.setPreEnterButton(press.button);
  }
  if (handler->live) handler->live(character, press);
  // handler->state is the state from before the press. A change means that the press took effect,
  // and left waiting it could act a second time.
  if (character.getActionState() != handler->state) character.setPreEnterIsActive(false);
}

bool PreEnterState(Character& character, const Press& waiting) {
  const Handler* handler = handlerOf(character);
  return handler && handler->replay && handler->replay(character, waiting);
}

void GaintInput(Character& giant, const Press& press) {
  if (press.isSideways()) return input(giant, press);
  const auto* found = std::ranges::find(kGiantButtons, giant.getName(), &GiantButtons::avatar);
  // Giants without a row cast 1, 2, 3 and 4 for up, down, plain attack and sprint; monster_2010,
  // for one, casts 2, 4, 1 and 3.
  const GiantButtons slots = found == std::end(kGiantButtons) ? GiantButtons{} : *found;
  const float y = press.direction.y;
  if (isAttack(press)) giant.Skill(y > 0 ? slots.up : y < 0 ? slots.down : slots.attack);
  if (press.button == kTagButtonC) giant.Skill(slots.sprint);
}

void BossSkillFunc(Character& boss) {
  if (boss.getName() != "monster_2001") return;
  constexpr std::array kAttacks{"attackone", "attacktwo", "attackthree"};
  // The state is the same whichever animation is drawn, so it does not tell which of the attacks
  // is running.
  boss.setActionState(kActionStateSpecialSkill);
  boss.playAnimationWithStr(chance->pick(kAttacks));
  boss.setFloatState(false);
}

}  // namespace PreEnter_Module
