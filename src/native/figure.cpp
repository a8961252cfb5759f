/*
 * Plays the animations of a skeleton and draws them. step() moves the time on, sends the events
 * that it passes and handles the end or the next loop; pose() works out the bones for that time
 * from the two keys around it, and draw() puts the parts on them, between the layers behind and
 * those in front. Handlers called from step() may play another animation, which is noticed by the
 * number in played_. Between onEnter and onExit the figure is on the list of Figures, which calls
 * step().
 */
#include "native/figure.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/director.h"
#include "engine/renderer.h"
#include "native/figures.h"

namespace {

constexpr float kNarrowest = 0.7F;  // of a bone half way through turning round
constexpr double kTurnOver = 0.08;  // from one animation into the next
constexpr double kFlash = 2.0 / 60;
constexpr double kNextFlash = 0.25;   // a quick row of blows doesn't flicker
constexpr float kFlashWhite = 0.85F;  // so that it still looks like a body
constexpr float kDazzling = 150;      // higher bodies get less white

Transform placed(Point joint, const Skeleton::Turn& turn) {
  constexpr float radian = std::numbers::pi_v<float> / 180;
  const float cosine = std::cos(turn.degrees * radian), sine = std::sin(turn.degrees * radian);
  return {cosine * turn.scaleX, -sine * turn.scaleX, sine * turn.scaleY,
          cosine * turn.scaleY, joint.x + turn.x,    joint.y + turn.y};
}

// Moves `turn` a share of the way to another.
void blend(Skeleton::Turn& turn, const Skeleton::Turn& other, double share) {
  const auto mix = [share = static_cast<float>(share)](float& from, float to) {
    from += (to - from) * share;
  };
  mix(turn.x, other.x);
  mix(turn.y, other.y);
  mix(turn.degrees, other.degrees);
  mix(turn.scaleX, other.scaleX);
  mix(turn.scaleY, other.scaleY);
  mix(turn.opacity, other.opacity);
}

// A bone that turns round narrows and then flips: a body must not get as thin as paper.
void blend(Skeleton::Pose& pose, const Skeleton::Pose& other, double share) {
  for (std::size_t i = 0; i < pose.size(); ++i) {
    // Asked before the blend, which overwrites the scale.
    const bool turnsRound = pose[i].scaleX * other[i].scaleX < 0;
    blend(pose[i], other[i], share);
    // From 1 to -1 the plain scale is 0.5 after a quarter of the way, which becomes 0.85; half way
    // it is 0.7, and after three quarters -0.85.
    if (turnsRound)
      pose[i].scaleX = std::copysign(std::lerp(kNarrowest, 1.0F, std::fabs(pose[i].scaleX)), pose[i].scaleX);
  }
}

// Whoever leaves a somersault turns on by the shorter way.
void unwind(Skeleton::Pose& pose, const Skeleton::Pose& next) {
  for (std::size_t i = 0; i < pose.size(); ++i) {
    const float way = pose[i].degrees - next[i].degrees;
    // From 350 to 0 degrees the way is 350, whose remainder is -10: the bone then turns by 10
    // degrees instead of nearly a full circle.
    if (std::fabs(way) > 180) pose[i].degrees = next[i].degrees + std::remainder(way, 360.0F);
  }
}

}  // namespace

Figure::Figure(const std::string& name, SkeletonPtr skeleton)
    : skeleton_(std::move(skeleton)), drawnFacing_(skeleton_->faces) {
  setName(name);
  setAnchor({0.5, 0});
  setContentSize(skeleton_->size);
  // The figure has its own list, so that dressing it up leaves the skeleton's parts as they are.
  for (const auto& part : skeleton_->parts) frames_.push_back(part.frame);
  playAnimationWithStr(skeleton_->has(name) ? name : "idle");
}

Figure::~Figure() {
  if (isRunning() && figures) figures->remove(*this);
}

void Figure::playAnimationWithStr(const std::string& animation) {
  // Has to come first, since pose() reads the animation and the time that are replaced below. At
  // the very first call there is no animation yet: before_ stays empty and nothing is blended in.
  if (animation_) before_ = pose();
  movement_ = animation;
  animation_ = &skeleton_->get(animation);
  time_ = kept_ = 0;
  if (!animation_->keys.empty()) unwind(before_, skeleton_->poses[animation_->keys.front().pose]);
  nextEvent_ = 0;
  ended_ = false;
  ++played_;
}

void Figure::flash() {
  // flashed_ begins at 1, so the first blow flashes at once; another one 0.1 seconds later changes
  // nothing.
  if (flashed_ >= kNextFlash) flashed_ = 0;
}

void Figure::step(double seconds) {
  // Counts even while the figure is stopped or keeps its frame, or it would stay white.
  flashed_ += seconds;
  if (!plays_) return;
  if (kept_ > Director::timeTolerance) {
    kept_ -= seconds;
    return;
  }
  const int present = played_;
  time_ += seconds * pace_;
  while (true) {
    const auto& events = animation_->events;
    while (nextEvent_ < events.size() && events[nextEvent_].time <= time_ + Director::timeTolerance) {
      // The index moves on before the handler runs, because the handler may play another animation
      // and so set it to 0. Then the step ends: going on would mix the old events with the new
      // time.
      onFrameEvent(events[nextEvent_++]);
      if (played_ != present) return;
    }
    if (time_ + Director::timeTolerance < animation_->length) return;
    if (!std::exchange(ended_, true)) {
      onAnimationEnd();
      if (played_ != present) return;
    }
    if (!loops()) {
      time_ = animation_->length;
      return;
    }
    // What runs over goes into the next pass: 0.55 seconds in an animation of 0.5 leave 0.05, and
    // the loop sends the events up to there. The tolerance can end a pass slightly early, which
    // would give a negative time.
    time_ = std::max(0.0, time_ - animation_->length);
    before_.clear();  // only the first pass blends in from the last animation
    nextEvent_ = 0;
  }
}

void Figure::onAnimationEnd() {
  if (!animation_->next.empty()) playAnimationWithStr(animation_->next);
}

void Figure::flipSpriteForVelocity(Point direction) {
  if (direction.x * static_cast<float>(getDirectionX()) < 0) setScale(-getScaleX(), getScaleY());
}

bool Figure::replaceTexture(const std::string& picture, const std::string& frame) {
  const auto found = spriteFrames->check(frame);
  for (std::size_t i = 0; found && i < frames_.size(); ++i) {
    if (skeleton_->parts[i].picture == picture) frames_[i] = found;
  }
  return found != nullptr;
}

bool Figure::setDisplay(const std::string& bone, const std::string& frame, int id) {
  const auto found = spriteFrames->check(frame);
  for (std::size_t i = 0; found && i < frames_.size(); ++i) {
    // The number counts down at parts of this bone alone: with an id of 1 the first of them makes
    // it 0 and the second gets the frame. Below 0 it matches no more.
    if (skeleton_->bones[skeleton_->parts[i].bone].name == bone && id-- == 0) frames_[i] = found;
  }
  return found != nullptr;
}

void Figure::onEnter() { figures->add(*this); }

void Figure::onExit() {
  if (figures) figures->remove(*this);
}

Skeleton::Pose Figure::pose() const {
  const auto& keys = animation_->keys;
  if (keys.empty()) return {};
  // Finds the first key after the present time. With keys at 0 and 0.2, a time of 0.05 is a
  // quarter of the way. Before the first key and after the last, both ends are the same key, the
  // way is 0 and the pose stands still.
  const auto next = std::ranges::upper_bound(keys, time_, {}, &Skeleton::Key::time);
  const auto& from = next == keys.begin() ? *next : next[-1];
  const auto& to = next == keys.end() ? next[-1] : *next;
  Skeleton::Pose pose = skeleton_->poses[from.pose];
  const double way = to.time - from.time;
  if (way > 0) blend(pose, skeleton_->poses[to.pose], (time_ - from.time) / way);
  return pose;
}

void Figure::draw(Renderer& renderer, const Transform& transform) {
  if (getOpacity() == 0) return;
  // Moves the origin to the middle of the bottom edge, as Fighter::inParent does for the boxes.
  // They leave out offset_, so shaking the picture doesn't move the hits.
  const Transform feet = transform * Transform{1, 0, 0, 1, getContentSize().width / 2 + offset_.x, offset_.y};
  drawLayers(renderer, feet, true);
  // A body 300 high gets half of the white, 0.425. The layers aren't whitened, hence the order
  // here.
  if (flashed_ < kFlash)
    renderer.setWhitening(kFlashWhite * std::min(1.0F, kDazzling / getContentSize().height));
  drawBody(renderer, feet);
  renderer.setWhitening(0);
  drawLayers(renderer, feet, false);
}

void Figure::drawBody(Renderer& renderer, const Transform& feet) const {
  auto turns = pose();
  if (turns.empty()) return;
  // After 0.02 seconds three quarters of the old pose are left, after 0.08 nothing.
  if (time_ < kTurnOver && !before_.empty()) blend(turns, before_, 1 - time_ / kTurnOver);

  std::array<Transform, Skeleton::mostBones> places;
  for (std::size_t i = 0; i < turns.size(); ++i) {
    const int parent = skeleton_->bones[i].parent;
    // Needs every parent to stand before its children in the skeleton, as its place and opacity
    // are read here already finished.
    places[i] = (parent < 0 ? feet : places[parent]) * placed(skeleton_->bones[i].joint, turns[i]);
    if (parent >= 0) turns[i].opacity *= turns[parent].opacity;
  }
  for (std::size_t i = 0; i < frames_.size(); ++i) {
    const auto& part = skeleton_->parts[i];
    drawPart(renderer, *frames_[i], part.middle, places[part.bone], turns[part.bone].opacity);
  }
  // The crown's middle is half its height up, so its lower edge rests on the foot point.
  if (const auto& [bone, foot, size] = skeleton_->crown; crown_ && bone >= 0) {
    const Transform place = places[bone] * Transform{size, 0, 0, size, foot.x, foot.y};
    drawPart(renderer, *crown_, {0, crown_->size.height / 2}, place, turns[bone].opacity);
  }
}

void Figure::drawLayers(Renderer& renderer, const Transform& feet, bool behind) const {
  for (const Skeleton::Layer& layer : animation_->layers) {
    if (layer.behind != behind || (layer.warns && !warns_)) continue;
    const auto next = std::ranges::upper_bound(layer.keys, time_, {}, &Skeleton::Layer::Key::time);
    // Unlike a bone, a layer isn't held at its ends: it is hidden before its first key and from
    // its last one on.
    if (next == layer.keys.begin() || next == layer.keys.end()) continue;
    const auto& from = next[-1];
    Skeleton::Turn turn = from.turn;
    blend(turn, next->turn, (time_ - from.time) / (next->time - from.time));
    drawPart(renderer, *layer.frame, layer.middle, feet * placed({}, turn), turn.opacity);
  }
}

void Figure::drawPart(Renderer& renderer, const SpriteFrame& frame, Point middle, const Transform& place,
                      float opacity) const {
  Color color = getColor();
  color.a =
      static_cast<std::uint8_t>(std::lround(static_cast<float>(color.a) * std::clamp(opacity, 0.0F, 1.0F)));
  if (color.a == 0) return;
  const Point corner = middle - Point{frame.size.width / 2, frame.size.height / 2};
  renderer.draw(frame.picture(), place * Transform{1, 0, 0, 1, corner.x, corner.y}, color);
}
