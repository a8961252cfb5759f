#pragma once
#include <string>
#include <vector>

#include "layers.h"

// What warns a player of a blow. `animation` is in the form of a figure's file.

// Keeps the pose of the moment `at` for some seconds. All that follows comes later by that time.
void hold(Json& animation, std::vector<Layer>& layers, double at, double seconds);

// The line of a layer that marks the ground where a hero is hit, until the blow lands. `warn` is true for the
// ground under the blow, or [x, width] for where a prop will strike at the first frame event.
std::string warningOf(const Json& animation, const Json& warn);
