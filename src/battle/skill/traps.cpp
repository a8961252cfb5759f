// Skill handlers of traps that go off once and die of it.
#include <numbers>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/handlers.h"

namespace {

using enum data::SkillWord;

constexpr double kMoment = 0.01;    // a trap goes off inside a contact, and makes its props after it
constexpr double kBallsRise = 0.2;  // seconds before they turn to their target
constexpr float kBallPace = 0.15F;  // frames for each point across
// With 20 degrees of scatter either way, the balls leave within 25 to 65, 70 to 110 and 115 to 155
// degrees, so their sectors never overlap.
constexpr float kBallDegrees[] = {45, 90, 135};

void later(Character& trap, std::function<void()> call) {
  trap.field().chars().AddCharacterDelayFunc(trap, std::move(call), kMoment);
}

// Detection goes off at once, while the death itself waits, so that the trap isn't set off again
// in between.
void dieIn(Character& trap, double seconds) {
  trap.SetTrapDetective(false);
  trap.field().chars().AddCharacterDelayFunc(
      trap, [&trap] { trap.KillMySelf(); }, seconds, /*isDead=*/true);
}

PropPlan blastOf(const data::SkillEntryRow& row, Point place, float facing) {
  return {.name = row.EffectStr.name,
          .start = row.EffectStr.start_str,
          .place = place,
          .facing = facing,
          .scale = row.scale,
          .ends = true,
          .hurtType = row.knockout};
}

void SkillHandleBallBoon(Character& trap, SkillEntry& entry) {
  const auto& row = *entry.row;
  // The plan is made now and copied into the delayed call, so the blast keeps the place and facing
  // of the contact and doesn't need `entry` later.
  const PropPlan blast = blastOf(row, ahead(trap, row.dx, row.dy), trap.facing());
  later(trap, [&trap, blast] { FlightProp::launch(trap, blast); });
  dieIn(trap, 0.5);
}

// The plan reads the place, direction and action state from the ball, not from the trap, so the
// ball may only be removed at the end.
void TrackBoomCallBoom(Character& trap, const SkillEntry& entry, FlightProp& ball) {
  PropPlan blast = blastOf(*entry.row, ball.getPosition(), static_cast<float>(ball.getDirectionX()));
  blast.state = ball.getActionState();
  FlightProp::launch(trap, blast);
  ball.removeFromParent();
}

// False when the ball has arrived.
bool track(SkillEntry::Ball& ball, const Character& target) {
  // On its first turn a ball gets an arc from where it is by then, and its own speed is cleared so
  // that only the arc moves it.
  if (!ball.arc) {
    ball.arc.emplace(ball.prop->getPosition(), target.getPosition(), kBallPace);
    ball.prop->getMyPhysicsMoveNode()->setMoveNodeSpeed({});
  }
  ball.prop->setPosition(ball.arc->step(target.getPosition()));
  return !ball.arc->hasArrived();
}

void SkillHandleTrackBall(Character& trap, SkillEntry& entry) {
  if (trap.getActionTime() <= kBallsRise) return;
  const Character* target = trap.GetSkillTarget();
  for (SkillEntry::Ball& ball : entry.balls) {
    // A ball flies on only while the target exists, has HP and isn't reached. Otherwise it bursts,
    // so losing the target bursts all remaining balls in the same run.
    if (!ball.prop || (target && target->GetHp() > 0 && track(ball, *target))) continue;
    TrackBoomCallBoom(trap, entry, *ball.prop.lock());
  }
  // Drops the balls whose prop is gone, whether they burst above or vanished by themselves.
  std::erase_if(entry.balls, [](const SkillEntry::Ball& ball) { return !ball.prop; });
  if (!entry.balls.empty()) return;
  // Without this the next update would find the list empty again and order the death a second
  // time.
  entry.updateFunc = {};
  dieIn(trap, 0.5);
}

void launchBalls(Character& trap, SkillEntry& entry) {
  const auto& row = *entry.row;
  entry.balls.clear();
  // Set only here, together with the balls: a tracker started earlier would find no balls and kill
  // the trap before any were launched.
  entry.updateFunc = {SkillHandleTrackBall};
  for (const float degrees : kBallDegrees) {
    const float speed = 300 + draw(-30, 30);
    const float radians = (degrees + draw(-20, 20)) * std::numbers::pi_v<float> / 180;
    const auto ball = FlightProp::launch(trap, {.name = row.word(action2),
                                                .start = row.word(action3),
                                                .place = ahead(trap, row.dx, row.dy),
                                                .scale = 1.5F,
                                                .speed = Point{std::cos(radians), std::sin(radians)} * speed,
                                                .harmless = true});
    if (ball) entry.balls.push_back({ball, {}});
  }
}

void SkillHandleTrackBallStart(Character& trap, SkillEntry&) {
  trap.setIsEndAni(false);
  trap.SetTrapDetective(false);
  // The entry is looked up again by the state of the contact, instead of being held by reference
  // over the delay. If there is none by then, nothing is launched.
  later(trap, [&trap, state = trap.getActionState()] {
    if (SkillEntry* entry = trap.GetSkillInfo(state)) launchBalls(trap, *entry);
  });
}

}  // namespace

std::span<const SkillHandler> trapHandlers() {
  // Static, because the returned span only points at the table. The word pairs are the name and
  // start words that the handler gives to its props.
  static const SkillHandler handlers[] = {
      {"SkillHandleKillSelf", {[](Character& trap, SkillEntry&) { dieIn(trap, 0.4); }}},
      {"SkillHandleBallBoon", {SkillHandleBallBoon}, {{name, start_str}}},
      {"SkillHandleTrackBallStart", {SkillHandleTrackBallStart}, {{name, start_str}, {action2, action3}}},
  };
  return handlers;
}
