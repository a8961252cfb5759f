#pragma once

#include <common.pb.h>

#include <cstdint>
#include <string>
#include <vector>

#include "data/reward.h"
#include "player.h"

// Currencies are called as costs and rewards call them: "gold", "silver", "energy".
std::int64_t wealth(Player& player, const std::string& currency);
void pay(Player& player, const std::string& currency, std::int64_t amount);  // refuses when it is short
void give(Player& player, const std::string& currency, std::int64_t amount);

void give(Player& player, const data::Reward& reward);  // of any type
void give(Player& player, const std::vector<data::Reward>& rewards);

pb::Reward toWire(const data::Reward& reward);
