#include "modules/gonggao/interface/gonggaopane.h"

#include <algorithm>

#include "engine/nineslice.h"
#include "enginewrap/display.h"

static constexpr Size kBackground{560, 38}, kStrip{500, 28};
static constexpr float kBelowTop = 166;  // clear of the activity buttons and the resource bar
static constexpr float kStep = 2;        // points a frame
static constexpr float kFollowAt = 300;  // a notice that follows another starts no further left
static constexpr float kGap = 40;        // between two notices

Marquee::Marquee() {
  setName("gonggao");
  setPosition(display::width() / 2, display::height() - kBelowTop);
  addChild(NineSlice::create("chat_bg02.png", kBackground));
  strip_->setContentSize(kStrip);
  strip_->setAnchor({0.5, 0.5});
  strip_->setClipping(true);
  addChild(strip_);
  runAction(action::forever(action::call([this] { scroll(); })));
}

void Marquee::AddMessage(const Notice& notice) {
  const auto& earlier = strip_->getChildren();
  const float start =
      earlier.empty() ? kStrip.width : std::max(kFollowAt, earlier.back()->getBoundingBox().right() + kGap);
  const auto line = JointText::create({.size = 20}, notice);
  line->setAnchor({0, 0.5});
  line->setPosition(start, kStrip.height / 2);
  strip_->addChild(line);
}

void Marquee::scroll() {
  for (const auto& line : std::vector(strip_->getChildren())) {
    line->setPosition(line->getPosition() - Point{kStep, 0});
    if (line->getBoundingBox().right() <= 0) line->removeFromParent();
  }
  if (strip_->getChildren().empty()) removeFromParent();
}
