/*
 * Passes key presses and shakes of the phone on to registered handlers. Create puts a layer into a
 * scene, whose events go to press() and tilt(), and these call the handlers. Both kinds of handler
 * draw their handles from one counter.
 */
#include "proxy/sensorproxy.h"

#include <algorithm>
#include <cmath>

#include "engine/director.h"
#include "engine/input.h"
#include "proxy/lhelper.h"
#include "zarn/log.h"
#include "zarn/say.h"

static constexpr int kTag = -256;
static constexpr int kAboveAllWindows = 40000;  // also veils, so that the player can always leave
static constexpr float kShake = 0.8F;           // of gravity, between two readings

// A handler may take away itself and others, and those are not called any more.
template <class Handlers, class... Args>
static void tell(const Handlers& handlers, const Args&... args) {
  // Walks over a copy, so that a handler can erase itself while it runs. One added meanwhile waits
  // for the next event.
  for (const auto& [handle, handler] : Handlers(handlers)) {
    if (handler && handlers.contains(handle)) handler(args...);
  }
}

void SensorProxy::Create(Scene& scene) {
  if (scene.getChildByTag(kTag)) return;
  const auto layer = SensorLayer::create();
  layer->onKeypad = [this](const std::string& event) { press(event); };
  layer->onAccelerate = [this](float x, float y, float z) { tilt(x, y, z); };
  scene.addChild(layer, 0, kTag);
  // Each newly equipped scene asks again, whatever the last one had set.
  asks_ = true;
}

SensorProxy::Handle SensorProxy::RegisterKeypadHandler(Keypad handler) {
  keypad_[++last_] = std::move(handler);
  return last_;
}

SensorProxy::Handle SensorProxy::RegisterAccelerateHandler(std::function<void()> handler) {
  shakes_[++last_] = std::move(handler);
  return last_;
}

void SensorProxy::Dispose() {
  keypad_.clear();
  shakes_.clear();
}

void SensorProxy::press(const std::string& event) {
  vellog("keypad", event);
  // A second press adds no second question while the first is still there, but the handlers hear
  // of it all the same.
  if (event == "backClicked" && asks_ && !question_) {
    question_ = lhelper::ask({.tag = 1, .str = say("退出游戏吗?"), .func1 = [] { director->end(); }});
    question_->setZ(kAboveAllWindows);
  }
  tell(keypad_, event);
}

void SensorProxy::tilt(float x, float y, float z) {
  // The largest change along one axis counts: from (0, -1, 0) to (0.5, -0.1, 0) it is 0.9, which
  // is a shake.
  const float change = std::max({std::fabs(x - x_), std::fabs(y - y_), std::fabs(z - z_)});
  x_ = x;
  y_ = y;
  z_ = z;
  if (change > kShake) tell(shakes_);
}
