/*
 * Builds a scene that plays the engine's actions side by side without end: a table of steps shown
 * on sprites in a grid, and below it two coins that travel along curves. Each sprite of the grid
 * moves over a pale grey copy that stays put, so its way from the start can be seen.
 */
#include "engine/director.h"
#include "engine/sprite.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

using namespace action;

std::shared_ptr<Scene> galleryActions() {
  auto scene = galleryStage("动作 Actions");
  // The steps of a row lead back to where they began, such as 50 right and 50 left, or 1.3 and 1 /
  // 1.3; otherwise the endless loop would drift further each round.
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
  Point spot{width / 8, 385};
  for (const auto& [name, steps] : shows) {
    const auto atRest = Sprite::create("ui_blacksmith_arrow.png"),
               sprite = Sprite::create(atRest->getFrame());
    atRest->setGray(true);
    atRest->setOpacity(50);
    exhibit(*scene, atRest, spot, name, 34);
    sprite->setPosition(spot);
    scene->addChild(sprite);
    sprite->runAction(forever(sequence(steps)));
    spot.x += width / 4;
    // At a width of 800 the spots are 100, 300, 500 and 700; 900 is past the edge, so the next row
    // begins 100 lower.
    if (spot.x > width) spot = {width / 8, spot.y - 100};
  }
  const Point left{60, 60}, right{width - 60, 60};
  const auto travel = [&scene](const char* name, Point from, const Action& way) {
    auto coin = Sprite::create("ui_coins.png");
    auto label = Label::create(name, {.size = 12});
    label->setPosition(15, -8);
    coin->addChild(label);
    // The curves end away from their start, so place puts the coin back before each round.
    coin->runAction(forever(sequence({place(from), way})));
    scene->addChild(coin);
  };
  travel("Bezier", left, bezierTo(2, {width / 3, 190}, {width * 2 / 3, -60}, right));
  travel("spline", right,
         splineTo(2, {right, {width * 3 / 4, 100}, {width / 2, 30}, {width / 4, 100}, left}));
  return scene;
}
