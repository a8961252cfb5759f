#pragma once
#include <string>

#include "figure.h"
#include "names.h"

// Gives a figure its animations, with their poses and layers. `one` is its name in the cast; `blow` is the
// event by which it throws something, or empty.
void addMotions(Figure& figure, const Json& motions, const Json& layerGroups, const Named& one,
                const std::string& blow);
