#pragma once

#include <string>

#include "player.h"

// Brings a new player into a named state, for stories and for developers: "newcomer", "midgame" or "veteran".
// Each file of resource/states/NAME/ is one feature's share of it, and Game::onState adds the rest.
// Throws when no state has that name.
void applyState(Player& player, const std::string& state);
void needState(const std::string& state);
