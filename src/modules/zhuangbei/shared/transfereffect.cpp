/*
 * Plays a transfer as a chain of callbacks: the first flash starts the flight, its end plays the
 * sound, calls onArrival and starts the burst, and the burst ends with onEnd.
 */
#include "modules/zhuangbei/shared/transfereffect.h"

#include "config/sounds.h"
#include "proxy/animationproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

namespace {

constexpr int kAboveAll = 10000000;
constexpr double kFlight = 0.2;  // seconds
constexpr float kSparkScale = 0.6F;
constexpr Point kSparkMiddle{0, 36};  // from the feet, by which a figure is placed

void flash(const char* animation, Point place, const std::function<void()>& then) {
  AnimationProxy::PlayOnce(*sceneProxy->GetCurrentScene(), animation, place, kAboveAll, then);
}

void fly(Point from, Point to, const std::function<void()>& then) {
  // The step bends the path: from (0, 0) to (400, 60) it is (100, 10), so the control points are
  // (100, 10) and (200, -10).
  const Point step{(to.x - from.x) / 4, (to.y - from.y) / 6};
  const auto spark = uiManager->newStudioAnimation("rec_1006_effect", from);
  spark->setScale(kSparkScale);
  sceneProxy->GetCurrentScene()->addChild(spark, kAboveAll);
  spark->runAction(
      action::sequence({action::bezierTo(kFlight, from + step, from + Point{2 * step.x, -step.y}, to),
                        action::call(then), action::removeSelf()}));
}

}  // namespace

void playTransfer(const Transfer& transfer) {
  if (!transfer.from || !transfer.to) {
    if (transfer.onArrival) transfer.onArrival();
    if (transfer.onEnd) transfer.onEnd();
    return;
  }
  // The centres are read now, and [=] copies them and the transfer, so later steps need neither
  // the widgets nor the caller's object.
  const Point from = transfer.from->getScreenBox().center(), to = transfer.to->getScreenBox().center();
  flash("common_effect2", from, [=] {
    fly(from - kSparkMiddle, to - kSparkMiddle, [=] {
      sound->playEffect(SOUND_ADVANCE);
      if (transfer.onArrival) transfer.onArrival();
      flash("common_effect1", to, transfer.onEnd);
    });
  });
}
