#pragma once

#include "engine/layer.h"

// What the player sees between two scenes: a picture, and something worth knowing.
std::shared_ptr<Scene> newLoadingScene();
