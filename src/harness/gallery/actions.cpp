/*
 * Lays out a grid of arrows that each repeat one kind of action, and below it two coins that
 * travel along curves. A table pairs each caption with its steps, and one loop turns the pairs
 * into sprites.
 */
#include "engine/director.h"
#include "engine/sprite.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"

using namespace action;

std::shared_ptr<Scene> galleryActions() {
  auto scene = galleryStage("动作 Actions");
  // The steps of an entry end where they began, since they are repeated forever. A scale by 1.3 is
  // paired with one by 1 / 1.3, and the two half turns of "together" make a whole one; otherwise
  // the arrow would drift or grow with each round.
  const std::vector<std::pair<const char*, std::vector<Action>>> shows{
      {"move", {moveBy(1, {50, 0}), moveBy(1, {-50, 0})}},
      {"move, easing out", {moveBy(1, {50, 0}, Ease::out), moveBy(1, {-50, 0}, Ease::out)}},
      {"scale", {scaleTo(1, 1.6F, 0.6F), scaleTo(1, 1)}},
      {"rotate", {rotateBy(2, 360)}},
      {"turn", {turn(2, 0, 360)}},
      {"fade", {fadeOut(1), fadeIn(1)}},
      {"tint", {tintTo(1, {90, 255, 120}), tintTo(1, {255, 255, 255})}},
      {"blink", {blink(2, 6)}},
      {"flip", {flipX(true), wait(1), flipX(false), wait(1)}},
      {"hide, show", {hide(), wait(1), show(), wait(1)}},
      {"together",
       {together({moveBy(1, {0, 30}), rotateBy(1, 180)}), together({moveBy(1, {0, -30}), rotateBy(1, 180)})}},
      {"repeat", {repeat(sequence({scaleBy(0.2, 1.3F), scaleBy(0.2, 1 / 1.3F)}), 3), wait(0.8)}},
  };
  const float width = director->getSize().width;
  Point place{width / 8, 385};
  for (const auto& [name, steps] : shows) {
    auto sprite = Sprite::create("gallery_arrow.png");
    exhibit(*scene, sprite, place, name, 45);
    sprite->runAction(forever(sequence(steps)));
    place.x += width / 4;
    // Columns lie at 1/8, 3/8, 5/8 and 7/8 of the width. The next step gives 9/8, which starts a
    // new row 100 lower, so twelve entries fill the heights 385, 285 and 185.
    if (place.x > width) place = {width / 8, place.y - 100};
  }
  const Point start{60, 60};
  const float far = width - 60;
  const std::pair<const char*, Action> ways[] = {
      {"Bezier", bezierTo(2, {width / 3, 190}, {width * 2 / 3, -60}, {far, 60})},
      {"spline", splineTo(2, {{width / 4, 100}, {width / 2, 30}, {width * 3 / 4, 100}, {far, 60}})},
  };
  for (const auto& [name, way] : ways) {
    auto coin = Sprite::create("gallery_coin00.png");
    exhibit(*scene, coin, start, "", 0);
    coin->addChild(Label::create(name, {.size = 12}));
    // A curve ends at the far side, so each round first puts the coin back. The qualifier is
    // needed because the local point hides the action of the same name.
    coin->runAction(forever(sequence({action::place(start), way})));
  }
  return scene;
}
