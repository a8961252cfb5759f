#pragma once

#include <shop_state.pb.h>

#include <cstdint>
#include <string>

#include "config/day.h"
#include "data/vip.h"
#include "player.h"

// What a player may do only so many times a day.

std::int64_t nextReset(const std::string& id);  // of a row of server/reset_config.json

// A time was kept that lay at most `longest` seconds ahead: how far is it still? 0 once it has come. One that
// is further away was set while the machine's clock was ahead, and counts as come, or it would hold up the
// player for as long as that.
int secondsUntil(std::int64_t time, std::int64_t longest);
// The same for a time that would be `next` if it were set now.
bool hasCome(std::int64_t time, std::int64_t next);

int secondsLeft(int before, std::int64_t passed);  // of a countdown; never below 0

int gameDay();  // today's number; it rises by one at kDayStart

// If the time of the allowance is over, sets what is used to 0 and its next reset to `next`. True if it did.
bool renewIfDue(pb::state::Allowance& allowance, std::int64_t next);

const data::VipRow& privilegesOf(Player& player);
