#include "bot/bot.h"

#include <algorithm>
#include <cmath>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/input.h"
#include "enginewrap/display.h"

namespace {

constexpr int kFramesPerDecision = 6;
constexpr Input::FingerId kLeftThumb = 101, kRightThumb = 102;
constexpr Point kPad{131, 101};
constexpr float kPadTravel = 58;

constexpr float kArm = 70;          // how far beyond the enemy's body a blow still lands
constexpr float kSkillReach = 120;  // the same for skills
constexpr float kThere = 30;        // near enough to a place
constexpr float kStorey = 90;       // a difference in height that blows don't cross

Point sideways(float dx) { return {dx < 0 ? -1.0F : 1.0F, 0}; }

// Of a hidden trap he knows nothing.
const Character* nearestEnemy(Battlefield& field, const Character& hero) {
  const Character* nearest = nullptr;
  const auto distance = [&](const Character& enemy) {
    return (enemy.getPosition() - hero.getPosition()).length();
  };
  for (const Character* enemy : field.chars().GetEnemyCamp(hero.side)) {
    if (!enemy->isCloaked() && (!nearest || distance(*enemy) < distance(*nearest))) nearest = enemy;
  }
  return nearest;
}

// A raid's bricks are solid, so nobody drops through them.
bool standsOnBrick(Battlefield& field, const Character& hero) {
  return std::ranges::any_of(field.fortress().GetBrickPosition(), [&hero](const Fortress::Brick& brick) {
    constexpr float kSide = 2 * Fortress::kCell;
    const Point place = hero.getPosition() - brick.position;
    return brick.userdata->GetHp() > 0 && place.x >= 0 && place.x <= kSide && std::abs(place.y - kSide) < 1;
  });
}

}  // namespace

void Bot::play(Battlefield& field, std::optional<Point> goal) {
  if (frame_++ % kFramesPerDecision != 0) return;
  const Character* hero = field.GetHero();
  if (!hero || hero->GetHp() <= 0) return release();
  if (hero->getActionState() == kActionStateKnockedOut) return tap(Button::jump);  // rolls to its feet

  const Character* enemy = nearestEnemy(field, *hero);
  if (enemy && hero->getPosition().y - enemy->getPosition().y > kStorey && standsOnBrick(field, *hero)) {
    hold(Button::none);  // walks on until it falls off
    return steer(direction_.x != 0 ? direction_ : sideways(enemy->getPosition().x - hero->getPosition().x));
  }
  if (enemy && enemy->isVisible()) return fight(*hero, *enemy);
  if (enemy) return walkTo(*hero, enemy->getPosition());  // it shows itself when the hero is near
  if (goal) return walkTo(*hero, *goal);
  release();
}

void Bot::walk(const Battlefield& field, Point place) {
  if (frame_++ % kFramesPerDecision == 0) walkTo(*field.GetHero(), place);
}

void Bot::fight(const Character& hero, const Character& enemy) {
  const Point apart = enemy.getPosition() - hero.getPosition();
  const float gap = std::abs(apart.x) - static_cast<float>(enemy.userdata->avatarInfo.width) / 2;
  const bool grounded = hero.GetContactNum() > 0;
  const bool above = apart.y > kStorey && !enemy.GetIsFloat();
  const bool below = -apart.y > std::max<double>(kStorey, grounded ? 0 : enemy.userdata->avatarInfo.height);
  if (above || below) return walkTo(hero, enemy.getPosition());

  // A push of the pad turns the hero at once. Right on top of the enemy either way will do.
  const auto faces = [&] { return apart.x * hero.facing() >= -kThere; };
  steer(gap > kArm || !faces() ? sideways(apart.x) : Point{});
  if (gap < kSkillReach && faces() && !hero.isHeroChangeToGaint) {  // a giant casts with the attack button
    if (hero.IsCanSkill(grounded ? 1 : 3)) return tap(Button::skill1);
    if (hero.IsCanSkill(grounded ? 2 : 4)) return tap(Button::skill2);
  }
  hold(gap <= kArm && faces() ? Button::attack : Button::none);
}

void Bot::walkTo(const Character& hero, Point place) {
  constexpr float kLeap = 170;
  const Point apart = place - hero.getPosition();
  const bool grounded = hero.GetContactNum() > 0, near = std::abs(apart.x) < kLeap;
  hold(Button::none);
  if (grounded && near && -apart.y > kStorey) {
    steer({0, -1});  // drops through the platform
    return tap(Button::jump);
  }
  steer(std::abs(apart.x) > kThere ? sideways(apart.x) : Point{});
  if (grounded && near && apart.y > kStorey) tap(Button::jump);
}

// The thumb is lifted between two directions, because sliding from one to the other would be a gesture.
void Bot::steer(Point direction) {
  if (direction == direction_) return;
  if (direction_ != Point{}) input->end(kLeftThumb, kPad + direction_ * kPadTravel);
  direction_ = direction;
  if (direction_ != Point{}) input->begin(kLeftThumb, kPad + direction_ * kPadTravel);
}

void Bot::hold(Button button) {
  // From the lower right corner of the screen, in the order of Button.
  constexpr Point kPlaces[] = {{}, {-71, 72}, {-173, 114}, {-116, 171}, {-167, 39}, {-41, 170}};
  const auto place = [&](Button which) {
    return kPlaces[static_cast<int>(which)] + Point{display::width(), 0};
  };
  if (button == held_) return;
  if (held_ != Button::none) input->end(kRightThumb, place(held_));
  held_ = button;
  if (held_ != Button::none) input->begin(kRightThumb, place(held_));
}

void Bot::tap(Button button) {
  hold(button);
  hold(Button::none);
}

void Bot::release() {
  hold(Button::none);
  steer({});
}
