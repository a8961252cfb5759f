#pragma once

#include <string>

#include "player.h"

inline constexpr int kDiamondsPerYuan = 10;  // before any bonus; each of them is a point of VIP growth

bool unlocks(Player& player, const std::string& feature);  // his VIP level, or a lower one, has it

void growVip(Player& player, int points);  // raises the level, and the limits that come with it
