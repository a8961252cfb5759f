#pragma once

#include "player.h"

// A new player with a hero of this class, as resource/newcomer.json has him.
Player& makeHero(GameServer& server, const std::string& account, const std::string& nick, int hero_id);
// The same for a player without a hero.
void fillNewPlayer(Player& player, const std::string& nick, int hero_id);

int powerOf(Player& player);  // the hero's combat power, as the character screen shows it
