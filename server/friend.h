#pragma once

#include "player.h"

int giftsLeft(Player& player);  // of energy, to friends who have not got theirs today
