/*
 * Helps windows that have no veil: one function lays a touch layer beneath a part, the other keeps
 * checking the window's siblings and removes it.
 */
#include "ui/floating.h"

#include <algorithm>

#include "engine/action.h"
#include "engine/touch.h"
#include "ui/basepane.h"
#include "zarn/subject.h"

namespace {

struct Ground : PriorityLayer {
  using PriorityLayer::PriorityLayer;
  bool isUnder(Point screen) const override { return contains(screen); }
};

// A window or a feature's screen.
bool isScreen(const Node& node) { return isWindow(node) || dynamic_cast<const subject*>(&node); }

}  // namespace

void keepTouches(Node& part) {
  const auto ground = std::make_shared<Ground>(-128);
  ground->setContentSize(part.getContentSize());
  part.addChild(ground, -1);
}

void closeForOtherScreens(Node& window) {
  const auto look = [&window] {
    const bool isLeft = std::ranges::any_of(window.getParent()->getChildren(), [&](const auto& other) {
      // For a window with z 5 and order 7, a screen with z 3 and order 9 ends it; one with z 6
      // doesn't.
      return other->getZ() < window.getZ() && other->getOrder() > window.getOrder() && isScreen(*other);
    });
    if (isLeft) window.removeFromParent();
  };
  window.runAction(action::forever(action::call(look)));
}
