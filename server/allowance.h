#pragma once

#include <shop_state.pb.h>

#include <cstdint>
#include <string>

#include "data/vip.h"
#include "player.h"

// What a player may do only so many times a day.

inline constexpr const char* kDayStart = "5:00:00";

// The next time that a clock shows "5:00" or "5:00:00", in seconds since 1970; always after now.
std::int64_t nextTimeOfDay(const std::string& time);
std::int64_t nextReset(const std::string& id);  // of a row of server/reset_config.json

int secondsUntil(std::int64_t time);               // 0 once it has come
int secondsLeft(int before, std::int64_t passed);  // of a countdown; never below 0

int gameDay();  // today's number; it rises by one at kDayStart

// If the time of the allowance is over, sets what is used to 0 and its next reset to `next`. True if it did.
bool renewIfDue(pb::state::Allowance& allowance, std::int64_t next);

const data::VipRow& privilegesOf(Player& player);
