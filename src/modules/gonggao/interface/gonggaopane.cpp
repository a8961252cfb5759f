#include "modules/gonggao/interface/gonggaopane.h"

#include <algorithm>

#include "engine/jointtext.h"
#include "engine/nineslice.h"
#include "enginewrap/display.h"

static constexpr Size kBackground{560, 38}, kStrip{500, 28};
static constexpr float kBelowTop = 166;  // clear of the activity buttons and the resource bar
static constexpr float kSpeed = 120;     // points a second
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
}

void Marquee::AddMessage(const Notice& notice) {
  using namespace action;
  const auto& earlier = strip_->getChildren();
  const float start =
      earlier.empty() ? kStrip.width : std::max(kFollowAt, earlier.back()->getBoundingBox().right() + kGap);
  const auto line = JointText::create({.size = 20}, notice);
  line->setAnchor({0, 0.5});
  line->setPosition(start, kStrip.height / 2);
  strip_->addChild(line);

  const float way = line->getBoundingBox().right();
  line->runAction(sequence({moveBy(way / kSpeed, {-way, 0}), removeSelf()}));
  stopAllActions();  // the strip now waits for this notice
  runAction(sequence({wait(way / kSpeed), removeSelf()}));
}
