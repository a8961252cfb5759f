#pragma once

#include <string>

#include "engine/sprite.h"

// Shows another frame on a sprite. One that no sheet has is logged, and the sprite stays as it is.
void setDisplayFrame(Sprite& sprite, const std::string& frame);
void setSpriteFrame(Sprite& sprite, const std::string& frame);  // in the size that the sprite has
