#pragma once

#include "engine/the.h"

// Creates all models, services and controllers, and starts the game. Everything lives as long as `game`.
void boot(Owner& game);
