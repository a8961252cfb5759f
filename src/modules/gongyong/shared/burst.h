#pragma once

#include <functional>
#include <string>

#include "engine/layer.h"

// Effects that celebrate a win: a dark layer, a burst of light, falling stars, a shaking screen.

// Dims the whole screen and takes all touches. `onTap` may be empty.
std::shared_ptr<Node> newDarkLayer(int opacity, std::function<void()> onTap);

// Plays an animation of the card burst in the middle of a dark layer. `onEnd` is called once: when it ends,
// or after a time limit if it never reports that.
void playBurst(Node& layer, const std::string& animation, std::function<void()> onEnd);

void shakeScene();

// A hidden star shows at `from`, falls to its place and shakes the screen. Takes kStarFall seconds.
inline constexpr double kStarFall = 0.2;
void dropStar(Node& star, Point from, float fromScale);
