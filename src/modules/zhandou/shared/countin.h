#pragma once

#include <memory>

#include "engine/action.h"
#include "engine/sprite.h"

// A picture in the middle of the screen that counts 3, 2, 1 within four seconds, does `last` and vanishes.
std::shared_ptr<Sprite> newCountIn(Action last);

Action popIn(const std::string& frame);  // shows it large, and lets it shrink; takes a second
