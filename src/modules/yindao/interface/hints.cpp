#include "modules/yindao/interface/hints.h"

#include <algorithm>
#include <ranges>

#include "engine/input.h"
#include "engine/nineslice.h"
#include "enginewrap/visiblerect.h"
#include "modules/yindao/shared/speechbubble.h"
#include "native/armature.h"
#include "proxy/uimanager.h"
#include "util/covering.h"

namespace {

constexpr const char* kRing = "ui_novice_textbg02.png";
constexpr float kBubbleFont = 20;
constexpr float kScreenMargin = 6, kTargetMargin = 12;
constexpr float kHandLength = 62;      // it hangs below its spot
constexpr float kFootnoteHeight = 24;  // below the bubble
constexpr Color kShade{0, 0, 0, 110};
constexpr float kPulse = 1.1F;
constexpr double kPulseSeconds = 0.5, kFlightSeconds = 0.3, kSwipeSeconds = 1;
constexpr Point kTakeOff{0, -20};  // from the middle of the screen

Rect around(Point middle, Size size) {
  return {middle.x - size.width / 2, middle.y - size.height / 2, size.width, size.height};
}

Rect keptOnScreen(const Rect& box) {
  const auto keep = [](float place, float length, float room) {
    return std::max(kScreenMargin, std::min(place, room - length - kScreenMargin));
  };
  return {keep(box.x, box.width, display::width()), keep(box.y, box.height, display::height()), box.width,
          box.height};
}

// A part of the hint that is in sight; a step may have some on several screens.
std::shared_ptr<Node> shownPart(const Node& hints, const char* name) {
  for (const auto& hint : hints.getChildren())
    if (auto part = hint->find(name); part && part->getParent()->isVisible()) return part;
  return nullptr;
}

}  // namespace

bool isInSight(const GuideTarget& target) {
  const auto container = target.container.lock();
  if (!container || !container->isRunning()) return false;
  for (auto node = container; node; node = node->getParent())
    if (!node->isVisible()) return false;
  const Point middle = target.inEyes == 0 ? container->toScreen(target.box.center()) : display::center();
  // The box of some answers lies beside the widget, and a layer that holds widgets may have no size.
  const Rect screen = VisibleRect::getVisibleRect();
  return (screen.contains(middle) || screen.meets(container->getScreenBox())) &&
         !isCoveredAt(*container, middle, "guide_catcher");
}

bool isInView(const GuideTargets& targets) {
  return std::ranges::any_of(targets | std::views::values, isInSight);
}

void StepDrawing::settle() {
  if (!catcher) return;
  for (const auto& handler : Input::handlersAt(display::center()))
    if (dynamic_cast<const PriorityLayer*>(handler.get())) return setVisible(handler == catcher.lock());
}

Hint::Hint(GuideTarget target, Point offset) : target_(std::move(target)), offset_(offset) {
  body_->setVisible(false);
  addChild(body_);
}

void Hint::settle() {
  body_->setVisible(isInSight(target_));
  if (body_->isVisible()) follow(target_.container->toScreen(target_.box.center() + offset_));
}

Rect Hint::onScreen(const Rect& box) const {
  const Point low = target_.container->toScreen({box.x, box.y});
  const Point high = target_.container->toScreen({box.right(), box.top()});
  return around((low + high) * 0.5F, {std::abs(high.x - low.x), std::abs(high.y - low.y)});
}

Bubble::Bubble(const GuideTarget& target, const data::GuideResourceRow& element)
    : Hint(target, element.location) {
  const auto bubble = newSpeechBubble(say(element.word), kBubbleFont, element.style + ".png");
  const Size size = bubble->getContentSize();
  bubble->setName("bubble");
  if (!element.append.empty()) {
    const auto footnote = Sprite::create(element.append + ".png");
    footnote->setPosition(size.width / 2, 5);  // its words are in its lower part
    bubble->addChild(footnote);
    below_ = kFootnoteHeight;
  }
  body_->addChild(bubble);
}

void Bubble::follow(Point spot) {
  const Size size = body_->getChildren().front()->getContentSize();

  // The box may lie beside its widget, by the fixed adjustment of its answer; the frame shows where that is.
  const auto frame = shownPart(*getParent(), "frame");
  Rect kept = frame ? frame->getParent()->getScreenBox() : onScreen(target().box);
  if (shownPart(*getParent(), "finger")) {
    const float lowest = std::min(kept.y, kept.center().y - kHandLength);
    kept = {kept.x, lowest, kept.width, kept.top() - lowest};
  }
  const float across = size.width / 2 + kTargetMargin, upright = size.height / 2 + kTargetMargin;
  const Point middle = kept.center();
  for (const Point wanted :
       {spot, Point{middle.x, kept.top() + upright + below_}, Point{middle.x, kept.y - upright},
        Point{kept.right() + across, middle.y}, Point{kept.x - across, middle.y}}) {
    const Rect bubble = around(wanted, size);
    const Rect all = keptOnScreen({bubble.x, bubble.y - below_, bubble.width, bubble.height + below_});
    body_->setPosition(all.center() + Point{0, below_ / 2});
    if (!all.meets(kept)) return;
  }
}

PulsingFrame::PulsingFrame(const GuideTarget& target, Point offset, const std::string& frame, Size size)
    : Hint(target, offset) {
  using namespace action;
  const bool isRing = frame == kRing;
  const std::shared_ptr<Sprite> picture = isRing ? Sprite::create(frame) : NineSlice::create(frame, size);
  if (isRing) picture->setScale(target.box.width / picture->getContentSize().width);
  picture->setName("frame");
  body_->setContentSize(picture->getBoundingBox().size());
  body_->setAnchor({0.5F, 0.5F});
  picture->setPosition(body_->getContentSize().width / 2, body_->getContentSize().height / 2);
  picture->runAction(forever(sequence({scaleBy(kPulseSeconds, kPulse), scaleBy(kPulseSeconds, 1 / kPulse)})));
  body_->addChild(picture);
}

void PulsingFrame::follow(Point spot) {
  const Rect unit = onScreen({0, 0, 1, 1});
  body_->setScale(unit.width, unit.height);
  body_->setPosition(spot);
}

Spotlight::Spotlight() {
  for (int side = 0; side < 4; ++side) addChild(ColorLayer::create(kShade));
}

void Spotlight::settle() {
  const auto frame = shownPart(*getParent(), "frame");
  const Rect all = VisibleRect::getVisibleRect();
  const Rect lit = frame ? frame->getParent()->getScreenBox() : Rect{};
  const Rect sides[] = {{0, 0, all.width, lit.y},
                        {0, lit.top(), all.width, all.height - lit.top()},
                        {0, lit.y, lit.x, lit.height},
                        {lit.right(), lit.y, all.width - lit.right(), lit.height}};
  const Rect* side = sides;
  for (const auto& shade : getChildren()) {
    const Rect box = common(*side++, all);
    shade->setPosition(box.x, box.y);
    shade->setContentSize(box.size());
  }
}

PointingHand::PointingHand(const GuideTarget& target, Point offset, bool flies)
    : Hint(target, offset), figure_(uiManager->newStudioAnimation(kHandFigure)) {
  figure_->setName("finger");
  body_->addChild(figure_);
  if (!flies) land();
}

void PointingHand::follow(Point spot) {
  if (flown_ < 1) flown_ += static_cast<float>(Director::frameTime / kFlightSeconds);
  if (flown_ >= 1 && body_->getName().empty()) land();
  const Point start = display::center() + kTakeOff;
  body_->setPosition(start + (spot - start) * flown_);
}

void PointingHand::land() {
  flown_ = 1;
  body_->setName("hand");
  figure_->playAnimationWithStr("clicklp");
}

SwipeHint::SwipeHint(const GuideTarget& target) : Hint(target, {}) {
  using namespace action;
  const auto hand = uiManager->newStudioAnimation(kHandFigure);
  const auto swipe = [figure = hand.get()] { figure->playAnimationWithStr("slide"); };
  hand->runAction(forever(sequence({call(swipe), wait(kSwipeSeconds)})));
  body_->addChild(hand);
  body_->setName("swipe");
  body_->setPosition(display::center());
  body_->setScale(target.inEyes == 2 ? -1 : 1, 1);
}
