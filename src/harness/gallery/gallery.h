#pragma once

#include <memory>

#include "engine/layer.h"

// Scenes that show every kind of node and action at work, to be looked at.
std::shared_ptr<Scene> galleryTexts();
