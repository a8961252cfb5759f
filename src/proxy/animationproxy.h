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
  double delay = 0;  // seconds before each pass of one that plays for ever
  std::function<void()> onEnd = {};
};

// Replaces the actions of the sprite and makes it visible. At the end the sprite gets its own picture back.
void Play(Sprite& sprite, const std::string& key, const Playing& playing = {});
// The same after other actions. One that plays for ever begins at once, without them.
void PlayAppend(Sprite& sprite, const std::string& key, std::vector<Action> before,
                const Playing& playing = {});

// Plays on a new sprite at that place of `parent`. The sprite leaves at the end, and then `onEnd` is called.
std::shared_ptr<Sprite> PlayOnce(Node& parent, const std::string& key, Point place, int z,
                                 std::function<void()> onEnd = {});

// As actions, so with the next frame.
inline void ShowAni(Node& node) { node.runAction(action::show()); }
inline void HideAni(Node& node) { node.runAction(action::hide()); }
inline void FlipAni(Sprite& sprite, bool flipped) { sprite.runAction(action::flipX(flipped)); }

void SpriteBigSmall(Node& node, int steps, double seconds);  // a pulse
std::shared_ptr<Sprite> ButtonEffect(Node& button);          // a glow on it, for ever

}  // namespace AnimationProxy
