// Skill handlers that choose where to strike, announce it first, or pull their enemies in.
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/handlers.h"
#include "battle/skill/skills.h"

namespace {

using enum data::SkillWord;

constexpr double kMarkerLingers = 0.3;  // seconds after its strike has begun
constexpr float kDragNearest = 100, kDragFarthest = 1000, kDragHeight = 150;
constexpr int kDragPause = 4;  // calls between two pulls

PropPlan strikeOf(const data::SkillEntryRow& row, Point place, float facing, double delay) {
  return {.name = row.EffectStr.name,
          .start = row.EffectStr.start_str,
          .place = place,
          .facing = facing,
          .ends = true,
          .delay = delay,
          .hurtType = row.knockout};
}

// Shows where a strike will land.
PropPlan markerOf(const data::SkillEntryRow& row, const PropPlan& strike) {
  // The marker comes without a delay and stays until just after the strike: for a strike after 2
  // seconds it lives 2.3. It carries no hurtType of the row.
  return {.name = strike.name,
          .start = row.EffectStr.end_str,
          .place = strike.place,
          .facing = strike.facing,
          .life = strike.delay + kMarkerLingers};
}

Point aim(const Character& caster) {
  const Character* target = caster.GetSkillTarget();
  // Without a target, the place is 300 to 500 points ahead at the height of the caster's feet.
  return target ? target->getPosition() : ahead(caster, draw(300, 500), 0);
}

// Two strikes ahead and two behind.
void ZeusCallLight(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  for (const float side : {1.0F, -1.0F}) {
    for (const float out : {0.0F, 300.0F}) {
      // With a dx of 200 and before chance moves them by up to 100, the places are 200 and 500
      // ahead, then 200 and 500 behind.
      const Point place = ahead(caster, (row.dx + out + draw(-100, 100)) * side, row.dy);
      const PropPlan strike = strikeOf(row, place, caster.facing() * side, 2);
      // The marker goes first, and its strike follows only if the marker could be made.
      if (FlightProp::launch(caster, markerOf(row, strike))) FlightProp::launch(caster, strike);
    }
  }
}

void ZeusCallOneLight(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  // Only x comes from the aim. The height is the caster's own plus dy, even when the target stands
  // higher or lower.
  const PropPlan strike = strikeOf(row, {aim(caster).x, caster.getPosition().y + row.dy}, caster.facing(), 1);
  FlightProp::launch(caster, strike);
  FlightProp::launch(caster, markerOf(row, strike));
}

void ZeusCallOneLock(Character& caster, SkillEntry& entry) {
  // Falls without delay or marker, and unlike ZeusCallOneLight it takes the target's height as
  // well.
  FlightProp::launch(caster, strikeOf(*entry.row, aim(caster) + Point{0, entry.row->dy}, caster.facing(), 0));
}

void SkillHandleFlashShow(Character& caster, SkillEntry&) {
  // Comes before the search for a target, so it applies even when the caster then stays where it
  // is.
  caster.setCharacterKeepFrame(1);
  const Character* target = caster.GetSkillTarget();
  if (!target) return;
  // Up a hill, its own height would be under the ground.
  const float ground = target->getPosition().y - caster.field().shadows().GetDistFromWall(*target);
  // A target at height 200, 40 above the ground, gives 160: a caster at 100 is raised to that,
  // while one at 180 keeps its height.
  caster.setPosition(target->getPosition().x, std::max(caster.getPosition().y, ground));
}

// Here start_str names a second prop, the shadow from which a hand will rise.
void SkillHandleGhostHand(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  caster.setCharacterKeepFrame(3);
  for (const float side : {1.0F, -1.0F}) {
    for (const float out : {200.0F, 400.0F}) {
      const Point place = ahead(caster, (row.dx + out + draw(-50, 50)) * side, row.dy);
      PropPlan hand = strikeOf(row, place, caster.facing() * side, 2);
      // strikeOf took start_str for the animation, but here that word names the shadow, so the
      // hand plays the animation called like its figure.
      hand.start = hand.name;
      // Takes place, facing and delay from the hand, so the shadow lies where the hand will rise
      // and outlasts its start. Only the figure and the size are changed afterwards.
      PropPlan shadow = markerOf(row, hand);
      shadow.name = row.EffectStr.start_str;
      shadow.scale = 1.6F;
      FlightProp::launch(caster, hand);
      FlightProp::launch(caster, shadow);
    }
  }
}

void SkillHandleDragEnemy(Character& caster, SkillEntry& entry) {
  // A reference, so that the count is lowered for the whole battlefield. After a pull, four calls
  // only count down and the fifth pulls again, whichever caster makes them.
  int& countdown = caster.field().skills().dragCountdown;
  if (countdown > 0) {
    --countdown;
    return;
  }
  countdown = kDragPause;
  for (Character* enemy : caster.field().chars().GetEnemyCamp(caster.side)) {
    // Points from the enemy to the caster, so its sign gives the direction of the pull: a caster
    // at x 300 and an enemy at 700 give -400, and the enemy is moved to the left.
    const Point way = caster.getPosition() - enemy->getPosition();
    // For a caster 100 high, the enemy must be less than 250 above or below it.
    const bool level = std::fabs(way.y) < caster.userdata->avatarInfo.height + kDragHeight;
    if (level && std::fabs(way.x) > kDragNearest && std::fabs(way.x) < kDragFarthest)
      enemy->MoveNodeWithSpeed({way.x < 0 ? -entry.row->b2x : entry.row->b2x, 0});
  }
}

// A bolt at any angle, a moment later.
void SkillHandlelight2(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  PropPlan bolt = strikeOf(row, ahead(caster, row.dx, row.dy), caster.facing(), 0);
  bolt.start = bolt.name;
  // Plan and angle are fixed now and copied, so the bolt appears where the caster stood at the
  // cast, even if it moves before the delay is over.
  const auto strike = [&caster, bolt, degrees = draw(0, 360)] {
    if (const auto prop = FlightProp::launch(caster, bolt)) prop->setRotation(degrees);
  };
  caster.field().chars().AddCharacterDelayFunc(caster, strike, 0.01);
}

}  // namespace

std::span<const SkillHandler> strikeHandlers() {
  // The pairs in `shows` must match the figures and animations that each body uses, or check-data
  // proves the wrong ones. SkillHandleGhostHand, for instance, lists the hand as name with name,
  // and the shadow as start_str with end_str.
  static const SkillHandler handlers[] = {
      {"ZeusCallLight", {ZeusCallLight}, {{name, start_str}, {name, end_str}}},
      {"ZeusCallOneLight", {ZeusCallOneLight}, {{name, start_str}, {name, end_str}}},
      {"ZeusCallOneLock", {ZeusCallOneLock}, {{name, start_str}}},
      {"SkillHandleFlashShow", {SkillHandleFlashShow}},
      {"SkillHandleGhostHand", {SkillHandleGhostHand}, {{name, name}, {start_str, end_str}}},
      {"SkillHandleDragEnemy", {SkillHandleDragEnemy}},
      {"SkillHandlelight2", {SkillHandlelight2}, {{name, name}}},
  };
  return handlers;
}
