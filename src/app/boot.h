#pragma once

#include "engine/the.h"

// Makes the game and tells it to begin. Everything lives as long as `game`.
void boot(Owner& game);
