#pragma once

#include "player.h"

// A new player with a hero of this class, as resource/newcomer.json has him.
Player& makeHero(GameServer& server, const std::string& account, const std::string& nick, int hero_id);
