#pragma once

#include "player.h"

// Gives the player the grades that his equipment and cards have earned. A grade once reached is kept.
void appraise(Player& player);

void awaken(Player& player);  // to the next stage
