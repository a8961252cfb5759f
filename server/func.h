#pragma once

#include "config/functions.h"
#include "player.h"

// Whether the group with this function, 101 to 151, has been opened for the player. Groups open by
// themselves, by his copies (those with a star in copy.onGetList), his castle, his level and his step of the
// tutorial.
bool isOpen(Player& player, int function);
