/*
 * Turns the attack and hurt boxes of the present animation into the parent's points and remembers
 * whom a blow has already hit. Figures calls beginBlow for the fighters that strike in a frame,
 * then meet or part for their targets. The list of those hit belongs to one animation number and
 * is emptied when that number changes.
 */
#include "native/fighter.h"

#include <algorithm>
#include <utility>

#include "native/hero.h"

Rect Fighter::inParent(const Rect& box) const {
  // Boxes count x from the feet, the node from its left edge: with a width of 100, an x of -50
  // becomes 0.
  return transform().bounds({box.x + getContentSize().width / 2, box.y, box.width, box.height});
}

Rect Fighter::attackBox() const {
  const auto& [when, where] = animation().attack;
  return active_ && when.holds(animationTime()) ? inParent(where) : Rect{};
}

Rect Fighter::hurtBox() const {
  if (!active_) return {};
  const auto& [when, where] = animation().hurt;
  const Size size = getContentSize();
  return inParent(when.holds(animationTime()) ? where : Rect{-size.width / 2, 0, size.width, size.height});
}

void Fighter::setMyPhysicsMoveNode(std::shared_ptr<PowerMoveNode> body) {
  body_ = std::move(body);
  if (!body_) return;
  // A new body takes over the flags, which may have been set before it came.
  body_->setMoveBodyPhysicsActive(active_);
  body_->setFixed(fixed_);
}

void Fighter::setIsFixBody(bool fixed) {
  fixed_ = fixed;
  if (body_) body_->setFixed(fixed);
}

void Fighter::setB2BodyActive(bool active) {
  active_ = active;
  if (body_) body_->setMoveBodyPhysicsActive(active);
}

void Fighter::onFrameEvent(const Skeleton::Event& event) {
  if (event.name == "skill" || event.name == "blow") struck_.clear();
}

void Fighter::beginBlow() {
  if (std::exchange(blow_, animationNumber()) != animationNumber()) struck_.clear();
}

void Fighter::meet(PowerHero& other) {
  if (blow_ != animationNumber()) return;  // an earlier hit of this frame has ended the blow
  if (std::ranges::any_of(struck_, [&](const auto& one) { return one.lock().get() == &other; })) return;
  const auto meets = meets_;  // which may be taken away meanwhile
  if (meets && meets(other)) struck_.push_back(other.weak_from_this());
}

void Fighter::part(const PowerHero& other) {
  if (struck_.empty() || !animation().loop || type_ == kFlyProp) return;
  std::erase_if(struck_, [&](const auto& one) { return one.lock().get() == &other; });
}
