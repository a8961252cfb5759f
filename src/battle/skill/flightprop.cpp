/*
 * Builds the props that attacks put on the battle layer and steers them while they live. `show`
 * creates the figure, its body and its timing from a plan; `launch` builds on it and adds the
 * father, the action and, unless the prop is harmless, the callback that reports hits. Afterwards
 * `step` can turn the picture along its flight, and a frame event can launch the next prop of a
 * chain.
 */
#include "battle/skill/flightprop.h"

#include <cstdlib>
#include <numbers>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/battle.h"

std::shared_ptr<FlightProp> FlightProp::show(Battlefield& field, const PropPlan& plan) {
  // An empty name is never looked up and gives null, just like an unknown one.
  auto skeleton = plan.name.empty() ? nullptr : skeletons->find(plan.name);
  if (!skeleton) return nullptr;
  auto prop = std::make_shared<FlightProp>(plan.name, std::move(skeleton));
  prop->setPosition(plan.place);
  prop->setScale(plan.scale);
  prop->flipSpriteForVelocity({plan.facing, 0});
  // With only the name "effect_thunder" given, the first and the last animation are both
  // "effect_thunder".
  const std::string& start = plan.start.empty() ? plan.name : plan.start;
  prop->playAnimationWithStr(start);
  prop->setOverAni(plan.over.empty() ? start : plan.over);

  const auto body = field.world().bindNodeWithBody(prop, BodyKind::flyProp);
  body->setMoveNodeSpeed(plan.speed);
  body->setGravityScale(plan.falls ? 1 : 0);
  if (plan.passesWalls) body->setFilterMas(0);
  prop->setMyPhysicsMoveNode(body);

  prop->setFlyType(plan.flyType);
  prop->setIsEndAni(plan.ends);
  prop->setActiveTime(plan.life);
  prop->setDelayTime(plan.delay);
  prop->setHurtType(plan.hurtType);
  field.layer().addChild(prop, ORDER_OBJECT_HERO + 1);
  return prop;
}

std::shared_ptr<FlightProp> FlightProp::launch(Character& father, const PropPlan& plan) {
  Battlefield& field = father.field();
  auto prop = show(field, plan);
  if (!prop) return nullptr;
  // `show` knows no father and has flipped the prop by a facing of 0, so the direction is set
  // again here.
  if (plan.facing == 0) prop->flipSpriteForVelocity({father.facing(), 0});
  prop->setFather(father.shared());
  prop->setActionState(plan.state.value_or(father.getActionState()));
  if (father.side == SIDE_CHAR_PRO) prop->hideWarnings();
  // A harmless prop has its father and action by now, but gets neither a target filter nor a hit
  // callback.
  if (plan.harmless) return prop;
  prop->setCharacterBoneFilter(father.side == SIDE_CHAR_PRO ? StandType::player : StandType::enemy);
  // The callback refers to the prop by plain reference: a shared pointer kept inside the prop
  // itself would stop it from ever being freed.
  prop->setVelFuncAttack([&field, &self = *prop](PowerHero& other) {
    return field.hits().FlyPropHitResult(self, self, static_cast<Character&>(other));
  });
  return prop;
}

Character* FlightProp::father() const { return static_cast<Character*>(getFather().get()); }

// Each value changes one flag and none restores it, so a later call with 0 doesn't undo an earlier
// 1 or -1.
void FlightProp::setHurtType(int type) {
  if (type == 1) canKnockOut = true;
  if (type == -1) canHurt = false;
}

void FlightProp::pointAt(float degrees) {
  // The facing is read before the sign of the scale is dropped, and is then carried by the texture
  // flip alone. The angle is negated because `setRotation` counts clockwise.
  const int facing = getDirectionX();
  setScale(std::fabs(getScaleX()), getScaleY());
  setTextureFlipX(facing);
  setRotation(-degrees);
}

void FlightProp::step(double seconds) {
  PowerFlyEffect::step(seconds);
  if (!turns_) return;
  const Point way = getMyPhysicsMoveNode()->getMoveNodeSpeed();
  // A speed of (600, 600) gives 45 degrees. In its end animation the prop lies level, and so does
  // one whose plan has `ends`, as that sets the same flag.
  pointAt(getIsEndAni() ? 0 : std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>);
}

// The value of the event "clone" says how far ahead the next prop of a chain appears.
void FlightProp::onFrameEvent(const Skeleton::Event& event) {
  PowerFlyEffect::onFrameEvent(event);
  // An event without a value makes no clone; one that isn't a number reads as 0 and puts the clone
  // at the prop's own place.
  if (event.name == "clone" && !event.value.empty()) makeClone(std::strtof(event.value.c_str(), nullptr));
}

void FlightProp::makeClone(float ahead) {
  Character* owner = father();
  // The count falls by one with each clone: a prop that starts with 3 is followed by at most
  // three, and the last has 0 and ends the chain.
  if (!owner || getCloneNum() < 1) return;
  const auto facing = static_cast<float>(getDirectionX());
  // What isn't listed takes the plan's defaults, not this prop's values: a clone has scale 1 and
  // no speed.
  const auto clone = launch(*owner, {.name = getName(),
                                     .start = getMovementID(),
                                     .place = getPosition() + Point{ahead * facing, 0},
                                     .facing = facing,
                                     .flyType = FlyType::clone,
                                     .ends = true,
                                     .state = getActionState()});
  if (clone) clone->setCloneNum(getCloneNum() - 1);
}
