/*
 * Shows a pulsing word and an arrow that glides towards its resting place over and over. `wayTo`
 * turns two positions into a direction, and `UpdateArrow` restarts the glide for it. An unchanged
 * direction does nothing, so frequent calls do not make the arrow jerk.
 */
#include "modules/zhandou/shared/gosign.h"

#include "engine/sprite.h"
#include "enginewrap/display.h"
#include "util/pictures.h"

namespace {

using namespace action;

constexpr Point kPlace{-136, 56};  // from the middle of the right edge
constexpr Point kArrow{98, 0};     // from the word
constexpr float kWordScale = 0.72F, kArrowScale = 0.55F;

// In the order of GoSign::Way.
constexpr struct {
  const char* frame;
  Point from;  // where its glide begins
} kArrows[] = {{"ui_novice_jiantou.png", {-20, 0}},
               {"ui_novice_jiantou.png", {20, 0}},
               {"ui_novice_jiantou2.png", {0, -15}},
               {"ui_novice_jiantou3.png", {0, 15}}};

// It never fades out entirely, so that a glance always finds it.
Action pulse(float scale) {
  // The word's scale moves between 0.70 and 0.74, and rests for the second half of each fade.
  return forever(sequence({together({fadeTo(0.6, 255), scaleTo(0.3, scale + 0.02F)}),
                           together({fadeTo(0.6, 110), scaleTo(0.3, scale - 0.02F)})}));
}

}  // namespace

GoSign::GoSign() : arrow_(Sprite::create()) {
  setName("go");
  setPosition(kPlace + Point{display::width(), display::height() / 2});
  const auto word = Sprite::create("ui_novice_go.png");
  word->setName("word");
  word->setScale(kWordScale);
  word->runAction(pulse(kWordScale));
  addChild(word);
  arrow_->setScale(kArrowScale);
  addChild(arrow_);
  // Takes effect because `way_` starts as `back`; otherwise the early return would leave the arrow
  // without a picture.
  UpdateArrow(Way::normal);
}

void GoSign::UpdateArrow(Way way) {
  if (std::exchange(way_, way) == way) return;
  const auto& [frame, from] = kArrows[static_cast<int>(way)];
  setDisplayFrame(*arrow_, frame);
  arrow_->setFlipX(way == Way::back);
  arrow_->setPosition(kArrow + from);
  arrow_->stopAllActions();
  arrow_->runAction(forever(sequence({place(kArrow + from), moveTo(0.6, kArrow, Ease::out)})));
}

// Anything to the left is `back`, however high. To the right the steeper axis decides: (50, 80) is
// up and (80, 50) normal. A tie of (50, 50) is normal, but (50, -50) is down.
GoSign::Way GoSign::wayTo(Point goal, Point hero) {
  const Point way = goal - hero;
  if (way.x >= 0 && way.y > way.x) return Way::up;
  if (way.x >= 0 && way.y < 0 && -way.y >= way.x) return Way::down;
  return way.x >= 0 ? Way::normal : Way::back;
}
