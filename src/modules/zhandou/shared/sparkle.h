#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/sprite.h"
#include "proxy/animationproxy.h"

// A sprite that plays a row of cfg_ui() once, calls `onEnd` and removes itself.
inline std::shared_ptr<Sprite> newSparkle(const std::string& animation, Point place, float scale = 1,
                                          const std::function<void()>& onEnd = {}) {
  auto sprite = Sprite::create();
  sprite->setPosition(place);
  sprite->setScale(scale);
  AnimationProxy::Play(*sprite, animation, {.onEnd = [self = sprite.get(), onEnd] {
    if (onEnd) onEnd();
    self->removeFromParent();
  }});
  return sprite;
}
