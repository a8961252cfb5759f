#pragma once

#include <mercenary.pb.h>

#include "player.h"

// A new card of a kind, with aptitudes and talents by chance. It has no uid until it is given.
pb::Mercenary drawCard(int kind);
const pb::Mercenary& giveCard(Player& player, const pb::Mercenary& card);

pb::Mercenary* findCard(Player& player, int uid);    // null when the player has none
const pb::Mercenary* strongestCard(Player& player);  // null when he has none
int strongestPower(Player& player);
