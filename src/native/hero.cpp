#include "native/hero.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string_view>
#include <utility>

namespace {

enum End { animationOver, offTheEdge, atTheTop, onTheGround, soon };

// How a character goes on by itself. "Idle" in the air is a fall.
struct Rule {
  ActionState from;
  End when;
  ActionState to;
};
constexpr Rule kRules[] = {
    {kActionStateIdle, offTheEdge, kActionStateJumpFall},
    {kActionStateWalk, offTheEdge, kActionStateJumpFall},
    {kActionStateRun, offTheEdge, kActionStateJumpFall},

    {kActionStateJumpStart, atTheTop, kActionStateJumpFall},
    {kActionStateJumpRise, atTheTop, kActionStateJumpFall},
    {kActionStateJumpDown, onTheGround, kActionStateJumpLand},
    {kActionStateJumpDown, soon, kActionStateJumpFall},
    {kActionStateJumpFall, onTheGround, kActionStateJumpLand},
    {kActionStateJumpLand, animationOver, kActionStateIdle},

    {kActionStateAttack, animationOver, kActionStateIdle},
    {kActionStateAttackTwo, animationOver, kActionStateIdle},
    {kActionStateAttackThree, animationOver, kActionStateIdle},
    {kActionStateRunAttack, animationOver, kActionStateIdle},
    {kActionStateJumpAttack, onTheGround, kActionStateJumpLand},
    {kActionStateJumpAttack, animationOver, kActionStateJumpFall},
    {kActionStateSprint, animationOver, kActionStateIdle},
    {kActionStateSpecialSkill, animationOver, kActionStateIdle},
    {kActionStateSpecialSkill2, animationOver, kActionStateIdle},
    {kActionStateSpecialSkill3, animationOver, kActionStateIdle},
    {kActionStateSpecialSkill4, animationOver, kActionStateIdle},
    {kActionStateSpecialExtend, animationOver, kActionStateIdle},

    {kActionStateHurt, animationOver, kActionStateIdle},
    {kActionStateKnockedOut, onTheGround, kActionStateLayDown},
    {kActionStateRoll, animationOver, kActionStateIdle},
    {kActionStateLayDown, animationOver, kActionStateRecover},
    {kActionStateRecover, animationOver, kActionStateIdle},
    {kActionStateGasp, animationOver, kActionStateIdle},
};

// What it plays when it enters a state by itself.
constexpr std::pair<ActionState, const char*> kAnimations[] = {
    {kActionStateIdle, "idle"},         {kActionStateWalk, "walk"},
    {kActionStateRun, "run"},           {kActionStateJumpRise, "jumprise"},
    {kActionStateJumpFall, "jumpfall"}, {kActionStateJumpLand, "jumpland"},
    {kActionStateAttack, "attackone"},  {kActionStateJumpAttack, "airattackone"},
    {kActionStateHurt, "hurt"},         {kActionStateKnockedOut, "knockout"},
    {kActionStateLayDown, "laydown"},   {kActionStateRecover, "recover"},
};

constexpr std::pair<std::string_view, const char*> kChains[] = {
    {"attackone", "attacktwo"},       {"attacktwo", "attackthree"},       {"attackthree", "attackfour"},
    {"airattackone", "airattacktwo"}, {"airattacktwo", "airattackthree"},
};

constexpr double kSecondPress = 0.25;  // so soon after a walk, the next one is a run
constexpr double kLiftOff = 0.05;      // so long the feet still touch what they have left
constexpr double kDropping = 0.2;      // until a platform is out of reach
constexpr float kFalling = 60;         // points a second; slower it's but a step down
constexpr float kSprint = 2.4F;        // times the speed of a run
constexpr float kLeap = 940;           // points a second
constexpr float kAirLift = 340;        // points a second
constexpr float kAirDrag = 0.6F;       // what an attack in the air leaves of the speed
constexpr float kGlide = 0.98F;        // what a frame leaves of a flyer's climb
constexpr double kStride = 0.9;        // heights a second is how fast a walk is drawn
constexpr double kSomersault = 0.75;   // seconds of flight that it takes
constexpr double kOnTheBack = 0.36;    // when the somersault has turned the body that far

bool isSkill(ActionState state) { return state >= kActionStateSpecialSkill; }

// In these the game changes the body's weight and what it meets.
bool isMove(ActionState state) {
  constexpr ActionState moves[] = {kActionStateAttack, kActionStateJumpAttack, kActionStateSprint,
                                   kActionStateJumpDown};
  return isSkill(state) || std::ranges::find(moves, state) != std::end(moves);
}

}  // namespace

float PowerHero::getJumpForce() { return kLeap; }

std::shared_ptr<PowerHero> PowerHero::createWithCharacter(const std::string& avatar) {
  return avatar.empty() ? nullptr : std::make_shared<PowerHero>(avatar);
}

PowerHero::PowerHero(const std::string& avatar) : Fighter(avatar, skeletons->characterOf(avatar)) {}

void PowerHero::setActionState(ActionState state) {
  const ActionState before = getActionState();
  const auto& body = getMyPhysicsMoveNode();
  if (body && isMove(before)) {
    body->setGravityScale(1);
    body->setFilterMas(mask_);
  }
  if (isSkill(before) || before == kActionStateSprint) {
    const bool thrown = state == kActionStateHurt || state == kActionStateKnockedOut;
    if (!thrown) push({});
    floats_ = didJumpAttack_ = false;
  }
  if (body && isMove(state)) mask_ = body->getFilterMas();
  if (body && state == kActionStateJumpDown) body->removeFilterMas(kPlatformFilterCas);
  if (before == kActionStateWalk && state == kActionStateIdle) runDelay_ = kSecondPress;

  Fighter::setActionState(state);
  passed_ = 0;
  attackMoveSpeed_ = 0;
  endsWithAnimation_ = true;
  knocksOut_ = goesOn_ = false;
}

void PowerHero::begin(ActionState state) {
  if (destroyed_) return;
  setActionState(state);
  const auto animation = std::ranges::find(kAnimations, state, &std::pair<ActionState, const char*>::first);
  playAnimationWithStr(animation->second);
}

void PowerHero::push(Point speed) {
  if (const auto& body = getMyPhysicsMoveNode()) body->setMoveNodeSpeed(speed);
}

bool PowerHero::stands() const {
  const auto& body = getMyPhysicsMoveNode();
  return !body || flies_ || body->getContactNum() > 0;
}

void PowerHero::step(double seconds) {
  const bool acts = isPlaying() && !destroyed_;
  if (acts) {
    passed_ += seconds;
    runDelay_ -= seconds;
  }
  Figure::step(seconds * pace());
  if (!acts) return;
  offerPress();
  goOnInChain();
  goOnInState();
  moveBody();
}

double PowerHero::pace() const {
  switch (getActionState()) {
    case kActionStateWalk:
      return gait();
    case kActionStateKnockedOut:
      return tumble();
    default:
      return 1;
  }
}

// How fast the walk is played, so that the feet do not slide over the ground.
double PowerHero::gait() const {
  const double height = getContentSize().height * std::fabs(getScaleY());
  return std::clamp(walkSpeed_ / (kStride * height), 0.5, 2.0);
}

// How fast a somersault is played, so that it ends with the landing. A short flight ends on the back.
double PowerHero::tumble() const {
  const auto& body = getMyPhysicsMoveNode();
  if (!body || flies_) return 1;
  const double flight = 2 * (passed_ + body->getMoveNodeSpeed().y / kGravity);
  if (flight > kSomersault) return animation().length / flight;
  return animationTime() < kOnTheBack ? kOnTheBack / std::max(flight, kOnTheBack) : 0;
}

void PowerHero::onFrameEvent(const Skeleton::Event& event) {
  Fighter::onFrameEvent(event);
  tell({News::frameEvent, event.name, event.value});
}

void PowerHero::onAnimationEnd() {
  const int present = animationNumber();
  tell({News::animationEnd});
  const ActionState state = getActionState();
  const bool free = state == kActionStateNone || state == kActionStateIdle || state == kActionStateDead;
  if (free && animationNumber() == present) Figure::onAnimationEnd();
}

bool PowerHero::tell(const News& news) {
  const auto hears = hears_;  // which may be taken away meanwhile
  return hears && hears(news);
}

void PowerHero::offerPress() {
  const bool open = animation().follow.holds(animationTime()) || hasAnimationEnded();
  if (!pressWaits_ || !open || offeredIn_ == animationNumber()) return;
  offeredIn_ = animationNumber();
  if (tell({News::preEnter}) || goesOn_) pressWaits_ = false;
}

// Every attack in the air lifts a little, so that the chain stays beside an enemy that it keeps aloft.
void PowerHero::hang() {
  const auto& body = getMyPhysicsMoveNode();
  if (!body || flies_) return;
  const Point speed = body->getMoveNodeSpeed();
  body->setGravityScale(1);
  push({speed.x * kAirDrag, std::max(speed.y * kAirDrag, kAirLift)});
}

void PowerHero::goOnInChain() {
  if (!std::exchange(goesOn_, false)) return;
  for (const auto& [attack, next] : kChains) {
    if (attack != getMovementID() || !skeleton().has(next)) continue;
    knocksOut_ = false;
    attackMoveSpeed_ = 0;
    if (getActionState() == kActionStateJumpAttack) hang();
    return playAnimationWithStr(next);
  }
}

bool PowerHero::isOver(int end) const {
  const auto& body = getMyPhysicsMoveNode();
  const float rising = body ? body->getMoveNodeSpeed().y : 0;
  switch (end) {
    case animationOver:
      return hasAnimationEnded() && endsWithAnimation_;
    case offTheEdge:
      return !stands() && rising < -kFalling;
    case atTheTop:
      return rising <= 0;
    case onTheGround:
      return stands() && passed_ > kLiftOff;
    default:
      return passed_ > kDropping;
  }
}

void PowerHero::goOnInState() {
  for (const Rule& rule : kRules) {
    if (rule.from != getActionState() || !isOver(rule.when)) continue;
    return begin(rule.to == kActionStateIdle && !stands() ? kActionStateJumpFall : rule.to);
  }
}

void PowerHero::moveBody() {
  const auto& body = getMyPhysicsMoveNode();
  if (!body) return;
  if (stands() && getActionState() != kActionStateJumpAttack) didJumpAttack_ = false;
  const auto ahead = static_cast<float>(getDirectionX());
  Point speed = body->getMoveNodeSpeed();
  if (flies_) {
    speed = {speed.x * 0.9F, getActionState() == kActionStateWalk ? speed.y * kGlide : 0};
    body->setGravityScale(0);
  }
  switch (getActionState()) {
    case kActionStateWalk:
      speed.x = ahead * walkSpeed_;
      break;
    case kActionStateRun:
      speed.x = ahead * runSpeed_;
      break;
    case kActionStateSprint:
      speed = {ahead * runSpeed_ * kSprint, 0};
      body->setGravityScale(0);
      break;
    default:
      break;
  }
  body->setMoveNodeSpeed(speed);
}
