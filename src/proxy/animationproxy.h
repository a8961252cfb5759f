#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/sprite.h"

// Plays the small animations of the screens, the rows of cfg_ui(): glows, stars, bursts.
//
//   AnimationProxy::Play(*star, "rewardstar_effect", {.times = AnimationProxy::forever});
namespace AnimationProxy {

void LoadAni(const std::string& key);  // the pictures, ahead of time

inline constexpr int forever = 0;
struct Playing {
  int times = 1;
  std::vector<Action> before = {};  // that the sprite runs first
  double delay = 0;                 // seconds before each pass of one that plays for ever
  std::function<void()> onEnd = {};
};

// In the place of whatever the sprite was doing; it shows it, and gives it its picture back at the end.
void Play(Sprite& sprite, const std::string& key, const Playing& playing = {});

void SpriteBigSmall(Node& node, int steps, double seconds);  // a pulse
std::shared_ptr<Sprite> ButtonEffect(Node& button);          // a glow on it, for ever

}  // namespace AnimationProxy
