// Skill handlers that move the caster and time its skill. When the skill ends, the native node gives the body
// its weight and its platforms back.
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/handlers.h"
#include "native/armature.h"

namespace {

using enum data::SkillWord;

// The last frame, itself included, in which SkillUpdate101 still pushes.
constexpr int kLastPushedFrame = 49;
constexpr float kLanded = -10;                  // a body that sinks slower than this has landed
constexpr double kOpenFire = 2, kOnGround = 5;  // seconds for which such skills are held
constexpr float kSprint = 3;                    // times b2x

// A positive `forwards` goes the way the caster faces. The vertical speed is replaced as well, by
// 0 unless the caller gives one.
void move(Character& caster, float forwards, float up = 0) {
  caster.SetMoveNodeSpeed({forwards * caster.facing(), up});
}

// Without weight and with a vertical speed of 0, the body keeps its height.
void glide(Character& caster, float speed) {
  caster.SetGravityScale(0);
  move(caster, speed);
}

void hover(Character& caster, float speed) {
  caster.setFloatState(true);
  glide(caster, speed);
}

// The skill is held until another handler lets it end.
void leap(Character& caster, float shareOfWalk, float up) {
  caster.setIsEndAni(false);
  // With a walk speed of 200, SkillHandle2 leaps with 80 forwards and 350 up, while SkillHandle4
  // dives with 160 forwards and 1000 down.
  move(caster, caster.getWalkSpeed() * shareOfWalk, up);
}

// An entry may leave the word empty; then the present animation goes on.
void play(Character& caster, const std::string& animation) {
  if (!animation.empty()) caster.playAnimationWithStr(animation);
}

void showEffect(Character& caster, const std::string& effect, float dx, float scale) {
  if (effect.empty()) return;
  // The facing enters twice: in the place, so that dx counts forwards, and in the horizontal
  // scale, so that the picture is mirrored with the caster.
  caster.field().showEffect(ahead(caster, dx, 0), effect)->setScale(scale * caster.facing(), scale);
}

void SkillFloatState(Character& caster, SkillEntry&) {
  caster.setFloatState(true);
  caster.SetPassPlatform();
}

// Straight up at half weight: a jump force of 500 gives an upward speed of 300 and no speed
// forwards.
void SkillHandle3(Character& caster, SkillEntry& entry) {
  SkillFloatState(caster, entry);
  caster.SetGravityScale(0.5F);
  move(caster, 0, caster.getJumpForce() * 0.6F);
  showEffect(caster, entry.row->EffectStr.name, entry.row->dx, 1);
}

// After the last pushed frame it does nothing at all, so it doesn't stop the body either.
void SkillUpdate101(Character& caster, SkillEntry& entry) {
  if (caster.getCurrentFrame() <= kLastPushedFrame)
    caster.MoveNodeWithSpeed({entry.row->b2x * caster.facing(), 0});
}

// Ends a leap with the landing animation.
void SkillUpdate103(Character& caster, SkillEntry& entry) {
  // Once the landing has begun, isEndAni keeps later frames from starting its animation again.
  if (caster.getIsEndAni() || caster.GetContactNum() == 0) return;
  const float rising = caster.GetMoveNodeSpeed().y;
  // A contact alone doesn't end the leap. At -400 the body is still falling, so only its speed is
  // noted below; at -3 it counts as landed.
  if (rising > kLanded) {
    const std::string& landing = entry.row->word(action2);
    caster.playAnimationWithStr(landing.empty() ? "skill104_2" : landing);
    caster.setIsEndAni(true);
  }
  caster.SetLastSpeedY(rising);
}

// Takes the weight away too, unlike SkillHeroFastMove, which sets only the speed.
void SkillCharacterMove(Character& caster, SkillEntry& entry) { glide(caster, entry.row->b2x); }

// Gravity stays as it is, but each call also puts the vertical speed back to 0.
void SkillHeroFastMove(Character& caster, SkillEntry& entry) { move(caster, entry.row->b2x); }

// Gives back the update handler that the frame event "skillstop" takes away.
void SkillHeroStartFastMove(Character& caster, SkillEntry&) {
  // Looks up the entry of the present action, because that is the one whose updateFunc
  // SkillSet::update will run. A handler that is still in place is kept.
  SkillEntry* current = caster.GetSkillInfo(caster.getActionState());
  if (current && !current->updateFunc) current->updateFunc = {SkillHeroFastMove};
}

// The other half of SkillOpenFire, which clears isEndAni: this sets it again when the action has
// lasted more than 2 seconds.
void SkillUpdateOpenFire(Character& caster, SkillEntry&) {
  if (caster.getActionTime() > kOpenFire) caster.setIsEndAni(true);
}

// Dash, stop, stay: each frame event takes one step, and SkillUpdateOnGround begins the round again.
void SkillStayOnGround(Character& caster, SkillEntry& entry) {
  // frameFunc is left alone here, so a further frame event would come back to this step until
  // SkillUpdateOnGround changes it.
  play(caster, entry.row->word(action2));
  caster.setIsEndAni(false);
}

void SkillStopMove(Character& caster, SkillEntry& entry) {
  move(caster, 0);
  // Gives back the weight that the glide of SkillStartMove took away.
  caster.SetGravityScale(1);
  // The next step is kept in the entry, which outlasts a single use of the skill, and not in the
  // row, which is shared configuration.
  entry.frameFunc = {SkillStayOnGround};
}

void SkillStartMove(Character& caster, SkillEntry& entry) {
  glide(caster, entry.row->b2x);
  entry.frameFunc = {SkillStopMove};
}

void SkillUpdateOnGround(Character& caster, SkillEntry& entry) {
  // Setting isEndAni below makes later frames leave here, so the animation of action3 starts once
  // for each hold.
  if (caster.getActionTime() <= kOnGround || caster.getIsEndAni()) return;
  play(caster, entry.row->word(action3));
  caster.setIsEndAni(true);
  // Without this, the next use of the skill would begin at the step where this one stopped.
  entry.frameFunc = {SkillStartMove};
}

void SkillHandleSprint(Character& caster, SkillEntry& entry) { move(caster, entry.row->b2x * kSprint); }

void SpirntEffect(Character& caster, SkillEntry& entry) {
  SkillHandleSprint(caster, entry);
  showEffect(caster, entry.row->EffectStr.name, 0, entry.row->scale);
}

// A sprint with a prop that travels along, and a second effect at the feet.
void SkillHandleSprintBig(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  SkillHandleSprint(caster, entry);
  const auto prop = FlightProp::launch(caster, {.name = row.EffectStr.name,
                                                .place = ahead(caster, row.dx, row.dy),
                                                .scale = row.scale,
                                                .flyType = FlyType::follower,
                                                .ends = true,
                                                .life = 15,
                                                .hurtType = row.knockout});
  // The same offset as the launch place, seen from the caster and already mirrored by its facing.
  // When no prop could be made, the sprint goes on without it.
  if (prop) prop->setFollowPoint({row.dx * caster.facing(), row.dy});
  // Twice the size of the prop, and shown whether or not there is one.
  showEffect(caster, row.EffectStr.start_str, 0, 2 * row.scale);
}

}  // namespace

std::span<const SkillHandler> movementHandlers() {
  // Built at the first call and kept from then on, so the span stays valid. Skill rows name these
  // entries letter by letter and handlerNamed throws for an unknown name, so odd spellings such as
  // "SpirntEffect" must change in both places or not at all. Several names may share a function,
  // as SkillCharacterMove shows.
  static const SkillHandler handlers[] = {
      {"SkillFloatState", {SkillFloatState}},
      {"SkillHandle", {[](Character& caster, SkillEntry& entry) { hover(caster, entry.row->b2x); }}},
      {"SkillHandleSlow", {[](Character& caster, SkillEntry&) { hover(caster, 100); }}},
      {"SkillHeroNoGravityScale", {[](Character& caster, SkillEntry&) { hover(caster, 0); }}},
      {"SkillHandle2", {[](Character& caster, SkillEntry&) { leap(caster, 0.4F, 350); }}},
      {"SkillHandle4", {[](Character& caster, SkillEntry&) { leap(caster, 0.8F, -1000); }}},
      {"SkillHandle3", {SkillHandle3}, {{name, name}}},
      {"SkillUpdate101", {SkillUpdate101}},
      {"SkillUpdate103", {SkillUpdate103}},
      {"SkillCharacterMove", {SkillCharacterMove}},
      {"SkillCharacterFastMove", {SkillCharacterMove}},
      {"SkillHorizontalMove", {SkillCharacterMove}},
      {"SkillHeroFastMove", {SkillHeroFastMove}},
      {"SkillHeroStartFastMove", {SkillHeroStartFastMove}},
      {"SkillOpenFire", {[](Character& caster, SkillEntry&) { caster.setIsEndAni(false); }}},
      {"SkillUpdateOpenFire", {SkillUpdateOpenFire}},
      {"SkillStartMove", {SkillStartMove}},
      {"SkillStopMove", {SkillStopMove}},
      {"SkillStayOnGround", {SkillStayOnGround}},
      {"SkillUpdateOnGround", {SkillUpdateOnGround}},
      {"SkillHandleSprint", {SkillHandleSprint}},
      {"SpirntEffect", {SpirntEffect}, {{name, name}}},
      {"SkillHandleSprintBig", {SkillHandleSprintBig}, {{name, name}, {start_str, start_str}}},
      {"StartSkillCleanInfo", {[](Character&, SkillEntry& entry) { entry.index = 0; }}},
  };
  return handlers;
}
