#pragma once

#include <memory>
#include <string>

#include "data/table.h"
#include "player.h"

// The inhabitants of a game server are players whom nobody plays: company for friends, rivals for plunder and
// the arena. Rules reach them as they reach anybody, by GameServer::withId, named and everybody. Each is made
// when he is first needed, so to pick one by level or score, read this table and then ask for that one alone.
struct InhabitantRow {
  int id = 0;  // his role id, the same on every game server
  int hero = 0, level = 0;
  int zeal = 0;   // percent of what his level allows
  int score = 0;  // of plunder, to begin with
  int away = 0;   // hours since friends saw him; 0 shows him as online
  std::string nick;
};

const data::Table<InhabitantRow>& inhabitant_list();

// With hero, equipment, cards, territory and fortress. The same row always gives the same player.
std::shared_ptr<Player> makeInhabitant(GameServer& server, const InhabitantRow& row);
