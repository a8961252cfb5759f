#pragma once

#include "player.h"

inline constexpr int kDiamondsPerYuan = 10;  // before any bonus; each of them is a point of VIP growth

void growVip(Player& player, int points);  // raises the level, and the limits that come with it
