#pragma once

#include "player.h"

// The player's props. The client is told of new counts with the other changes.
int propCount(Player& player, int prop);
void giveProp(Player& player, int prop, int count);
void payProp(Player& player, int prop, int count);  // refuses when he has too few
