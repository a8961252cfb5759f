/*
 * Moves a figure between resting, following and attacking, one step for each Run. Resting is the
 * hub: chance leads from there to the other two, an attack returns to it at once and following
 * returns on arrival. Without a father Run does nothing.
 */
#include "battle/spare/fairy.h"

#include "battle/follow.h"
#include "engine/random.h"

namespace {

constexpr float kBehind = 40, kAbove = 120, kAway = 30;

bool nowAndThen() { return (*chance)(0, 60) < 2; }

}  // namespace

std::shared_ptr<Fairy> Fairy::Create_Fairy(const std::shared_ptr<PowerHero>& father,
                                           const std::string& avatar) {
  auto fairy = std::make_shared<Fairy>(avatar);
  fairy->idle();
  fairy->setPosition(father->getPosition() + Point{-kBehind, kAbove});
  fairy->SetFather(father);
  return fairy;
}

void Fairy::Run() {
  if (!father_) return;
  if (state_ == State::resting) return rest();
  if (state_ == State::following) return follow();
  attack();
  state_ = State::resting;
}

void Fairy::ClearSelf() {
  setVisible(false);
  changeAnimationStateOfPlay(false);
}

Point Fairy::wayToAnchor() const {
  const auto facing = static_cast<float>(father_->getDirectionX());
  // The way still to go, not a place: for a father at (500, 100) facing right the anchor is (460,
  // 220).
  return father_->getPosition() + Point{-kBehind * facing, kAbove} - getPosition();
}

void Fairy::rest() {
  const Point way = wayToAnchor();
  // Being too far away isn't enough, the draw must succeed as well, so the fairy lags a little. A
  // second draw decides on an attack.
  if (nowAndThen() && std::fabs(way.x) + std::fabs(way.y) > kAway) {
    state_ = State::following;
  } else if (nowAndThen()) {
    state_ = State::attacking;
  }
}

void Fairy::follow() {
  const Point way = wayToAnchor(), step = stepAfter(way, kAway, 10);
  // A zero step means that the anchor is close enough. The rest of the way is then taken in one
  // go, and the fairy turns as its father faces.
  const bool arrives = step == Point{};
  setPosition(getPosition() + (arrives ? way : step));
  flipSpriteForVelocity({arrives     ? static_cast<float>(father_->getDirectionX())
                         : way.x < 0 ? -1.0F
                                     : 1.0F,
                         0});
  if (arrives) state_ = State::resting;
}
