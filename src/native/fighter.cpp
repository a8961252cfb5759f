#include "native/fighter.h"

#include <algorithm>

#include "native/hero.h"

Rect Fighter::getBoneAABB(std::string_view bone) const {
  if (!active_) return {};
  const Size size = getContentSize();
  const bool hurt = bone == "b2hurt";
  const auto& [when, where] = hurt ? animation().hurt : animation().attack;
  if (when.holds(animationTime()))
    return transform().bounds({where.x + size.width / 2, where.y, where.width, where.height});
  return hurt ? transform().bounds({0, 0, size.width, size.height}) : Rect{};
}

void Fighter::setMyPhysicsMoveNode(std::shared_ptr<PowerMoveNode> body) {
  body_ = std::move(body);
  if (body_) body_->setMoveBodyPhysicsActive(active_);
}

void Fighter::setB2BodyActive(bool active) {
  active_ = active;
  if (body_) body_->setMoveBodyPhysicsActive(active);
}

void Fighter::onFrameEvent(const Skeleton::Event& event) {
  if (event.name == "skill") struck_.clear();
}

// Those whom the present blow meets and hasn't met before, or who had left it.
std::vector<std::shared_ptr<PowerHero>> Fighter::strike(
    const std::vector<std::shared_ptr<PowerHero>>& others) {
  if (blow_ != animationNumber()) struck_.clear();
  blow_ = animationNumber();
  const Rect reach = getBoneAABB("b2attack");
  if (!meets_ || side_ == StandType::none || reach.size() == Size{}) return {};
  std::vector<std::shared_ptr<PowerHero>> met;
  for (const auto& other : others) {
    const bool enemy = other->getStandType() != StandType::none && other->getStandType() != side_;
    if (!enemy || other->getParent() != getParent()) continue;
    const auto known = std::ranges::find_if(struck_, [&](const auto& one) { return one.lock() == other; });
    const bool meets = reach.meets(other->getBoneAABB("b2hurt"));
    if (meets && known == struck_.end()) {
      struck_.push_back(other);
      met.push_back(other);
    } else if (!meets && known != struck_.end()) {
      struck_.erase(known);
    }
  }
  return met;
}
