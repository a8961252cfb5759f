/*
 * Turns an AI decision into calls on its character, such as Walk, Attack or Skill. Start() stores
 * the kind, target and parameters, and begin() does the opening act and picks a step, which Run()
 * repeats frame by frame until the time is over or Stop() was called. The fields hold a single
 * behaviour, so starting another overwrites it. The target is held weakly and can vanish midway,
 * which the steps have to tolerate.
 */
#include "battle/behaviour.h"

#include <algorithm>
#include <array>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/random.h"
#include "zarn/log.h"

namespace {

// In the order of BehaviourKind.
constexpr std::array<std::string_view, BEHAVIOUR_CALL + 1> kNames{
    "attack",    "skill",     "ultimateSkill", "follow", "turn",  "runaway", "stop",
    "jump",      "wait",      "retreat",       "sprint", "track", "patrol",  "gasp",
    "flashshow", "timeskill", "autoattack",    "move",   "walk",  "call"};

constexpr float kArrived = 20;  // points from the target
constexpr float kPatrolRange = 150;
constexpr double kAttackInterval = 0.08, kSkillInterval = 1;  // seconds
constexpr int kUltimateSlot = 4;

// A flyer that tracks keeps this high above its target, and corrects its height now and then.
constexpr float kHoverLow = 55, kHoverHigh = 85;
constexpr int kClimbsPerThousand = 49;
constexpr double kClimbTime = 0.5;

}  // namespace

// The index in kNames becomes the enum value: "stop" is found at 6, which is BEHAVIOUR_STOP. A
// name added to only one of the two lists would shift those after it.
std::optional<BehaviourKind> behaviourNamed(std::string_view name) {
  const auto* found = std::ranges::find(kNames, name);
  if (found == kNames.end()) return {};
  return static_cast<BehaviourKind>(found - kNames.begin());
}

void Behaviour::Start(BehaviourKind kind, Character* target, const BehaviourParams& params) {
  kind_ = kind;
  target_ = target ? target->weak() : nullptr;
  action_t_ = params.action_t.value_or(action_t_);
  direction_ = params.direction.value_or(direction_);
  slot_ = params.param.value_or(slot_);
  range_ = params.range;
  start_t_ = self_.field().now();
  // Has to precede begin(), since an opening act can already call Stop(), as follow() does when
  // the target is near enough.
  stopped_ = false;

  // A behaviour without steps of its own that replaces a running one still has to end: the character idles
  // when its time is over.
  const Step inherited = step_ ? &Behaviour::keepGoing : nullptr;
  const Step own = begin();
  // kind_ is empty here if something that begin() called led to clear(); then no step may be left.
  step_ = !kind_ ? nullptr : own ? own : inherited;
}

// Does what the kind does at its start, and answers its step for the following frames, if it has one.
Behaviour::Step Behaviour::begin() {
  const auto fromNowOn = [this](Step step) {
    (this->*step)();
    return step;
  };
  switch (*kind_) {
    case BEHAVIOUR_FOLLOW:
      return fromNowOn(&Behaviour::follow);
    case BEHAVIOUR_TRACK:
      return fromNowOn(&Behaviour::track);
    case BEHAVIOUR_WAIT:
      return fromNowOn(&Behaviour::wait);
    case BEHAVIOUR_TIMESKILL:
      return fromNowOn(&Behaviour::castInTime);
    case BEHAVIOUR_AUTOATTACK:
      return fromNowOn(&Behaviour::attackInTime);
    case BEHAVIOUR_PATROL:
      centre_ = self_.getPosition().x;
      leg_ = 0;
      return &Behaviour::patrol;
    case BEHAVIOUR_TURN:
      walk(self_.facing());
      return &Behaviour::keepGoing;
    case BEHAVIOUR_RUNAWAY:
      if (target_) walk(-towardsTarget());
      return &Behaviour::keepGoing;
    case BEHAVIOUR_MOVE:
    case BEHAVIOUR_WALK:
      vellog(*kind_ == BEHAVIOUR_MOVE ? "新项目才有有move行为，请改设计" : "新项目才有walk行为，请改设计");
      Stop();
      return &Behaviour::keepGoing;
    case BEHAVIOUR_ATTACK:
      self_.Attack({towardsTarget(), 0});
      // The behaviour is over as soon as the attack is asked for: isBusy() answers false at once,
      // without waiting for action_t_.
      Stop();
      break;
    case BEHAVIOUR_SKILL:
      faceTarget();
      [[fallthrough]];
    case BEHAVIOUR_ULTIMATESKILL:
      self_.SetSkillTarget(target_.lock().get());
      self_.Skill(*kind_ == BEHAVIOUR_SKILL ? slot_ : kUltimateSlot);
      break;
    case BEHAVIOUR_STOP:
      self_.Idle();
      break;
    case BEHAVIOUR_JUMP:
      self_.Jump({self_.facing(), 0});
      break;
    case BEHAVIOUR_SPRINT:
      sprint();
      break;
    case BEHAVIOUR_GASP:
      self_.Gasp();
      break;
    case BEHAVIOUR_FLASHSHOW:
      blinkToOwner();
      break;
    case BEHAVIOUR_RETREAT:
    case BEHAVIOUR_CALL:
      // Neither has an act of its own, yet kind_ stays set and keeps isBusy() true for action_t_.
      break;
  }
  return nullptr;
}

void Behaviour::Run() {
  if (!step_) return;
  const bool over = stopped_ || self_.field().now() - start_t_ > action_t_;
  // The kinds of no_stop() ignore both Stop() and the time; they run until clear(), halt() or
  // another Start().
  if (!over || no_stop()) return (this->*step_)();
  self_.Idle();
  clear();
}

void Behaviour::clear() {
  kind_.reset();
  target_ = nullptr;
  step_ = nullptr;
  // The clock starts far above 0, so a zeroed last_action_t_ lets the next beginTurn() succeed at
  // once.
  last_action_t_ = action_t_ = direction_ = slot_ = 0;
}

bool Behaviour::isBusy() const { return kind_ && !stopped_ && self_.field().now() - start_t_ < action_t_; }

bool Behaviour::no_stop() const { return kind_ == BEHAVIOUR_TIMESKILL || kind_ == BEHAVIOUR_AUTOATTACK; }

float Behaviour::towardsTarget() const {
  const auto target = target_.lock();
  return target && target->getPosition().x < self_.getPosition().x ? -1 : 1;
}

void Behaviour::faceTarget() {
  if (target_) self_.FlipDirection({towardsTarget(), 0});
}

void Behaviour::walk(float direction) {
  self_.Walk({direction, 0});
  if (self_.getIsFlyMode() && self_.getActionState() == kActionStateWalk)
    self_.MoveNodeWithSpeed({0, static_cast<float>((*chance)(-50, 50))});
}

void Behaviour::follow() {
  if (!target_) return;
  if (std::fabs(target_->getPosition().x - self_.getPosition().x) >= kArrived) return walk(towardsTarget());
  self_.Idle();
  faceTarget();
  Stop();
}

void Behaviour::track() {
  const auto target = target_.lock();
  if (!target) return;
  const Point way = target->getPosition() - self_.getPosition();
  float distance = std::fabs(way.x);
  const Point direction{distance < kArrived ? 0 : towardsTarget(), 0};
  const bool outOfReach =
      -way.y > target->userdata->avatarInfo.height || way.y > self_.userdata->avatarInfo.height;
  // To a flyer, a target far above or below is not near, however close it is sideways: for a flyer
  // 100 high, a target 10 points aside and 150 above counts as 160 away, so it does not stop. The
  // direction was set before this and stays 0, so it does not walk sideways either.
  if (self_.getIsFlyMode() && outOfReach) distance += std::fabs(way.y);
  if (distance < kArrived || (range_ && distance > *range_)) {
    self_.Idle();
    self_.FlipDirection(direction);
    return Stop();
  }
  self_.Walk(direction);
  if (!self_.getIsFlyMode() || self_.getActionState() != kActionStateWalk) return;
  if ((*chance)(1000) > kClimbsPerThousand) return;
  const auto speed = static_cast<float>(20 + (*chance)(50));
  // -way.y is the height above the target: at 100 the flyer sinks, at 70 it holds its height, at
  // 30 it climbs.
  self_.slide({0, -way.y > kHoverHigh ? -speed : -way.y > kHoverLow ? 0 : speed}, kClimbTime);
}

void Behaviour::patrol() {
  const float x = self_.getPosition().x;
  if (leg_ == 0) {
    goal_ = centre_ + range_.value_or(kPatrolRange) * static_cast<float>((*chance)(-1, 1));
    leg_ = goal_ < x ? -1 : 1;
    walk(leg_);
  }
  // Multiplying by leg_ lets one test serve both directions: with the goal at 300 and leg_ at 1,
  // an x of 250 gives -50 and walks on, while 310 gives 10 and ends the leg. The next frame then
  // picks a new goal around centre_.
  if ((x - goal_) * leg_ < 0) return;
  self_.Idle();
  leg_ = 0;
}

void Behaviour::wait() {
  if (self_.standsOrWalks()) Stop();
}

bool Behaviour::beginTurn(double interval) {
  const std::int64_t now = self_.field().now();
  if (static_cast<double>(now - last_action_t_) <= interval * 1000) return false;
  last_action_t_ = now;
  return true;
}

void Behaviour::castInTime() {
  const double rate = self_.userdata->attack_rate;
  if (!beginTurn(rate > 0 ? rate : kSkillInterval)) return;
  faceTarget();
  self_.Skill(1);
}

void Behaviour::attackInTime() {
  if (!beginTurn(kAttackInterval)) return;
  faceTarget();
  self_.Attack({towardsTarget(), 0});
}

void Behaviour::sprint() {
  const bool aims = direction_ != 0 && target_;
  // The signs multiply: a target on the left gives -1, and a direction_ of -1 turns that into 1, a
  // sprint to the right. Without a target or a direction the character sprints the way it faces.
  self_.Sprint({aims ? towardsTarget() * static_cast<float>(direction_) : self_.facing(), 0});
}

void Behaviour::blinkToOwner() {
  const auto owner = self_.owner.lock();
  if (!owner || !self_.standsOrWalks()) return;
  if (owner->standsOrWalks() || owner->getActionState() == kActionStateAttack)
    self_.setPosition(owner->getPosition() + Point{0, 5});
}
