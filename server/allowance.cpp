/*
 * Computes when limits renew and renews them on demand. No timer is involved: callers pass the
 * next reset to renewIfDue before they read a count, and it asks hasCome and secondsUntil whether
 * the kept time is over.
 */
#include "allowance.h"

#include <algorithm>
#include <limits>

#include "data/tables.h"
#include "engine/clock.h"

namespace {

constexpr int kDay = 24 * 3600;

struct ResetRow {
  std::string id, desc;
  std::vector<std::string> timer;
};

void read(data::Cells& in, ResetRow& row) { in("id", row.id)("desc", row.desc)("timer", row.timer); }

}  // namespace

std::int64_t nextReset(const std::string& id) {
  const ResetRow* row = data::tables->get<ResetRow>("server/reset_config").find(id);
  if (!row) throw std::logic_error("no reset time for " + id);
  auto next = std::numeric_limits<std::int64_t>::max();
  // The earliest of the row's times wins; a row without times yields the maximum, which is never
  // reached.
  for (const auto& time : row->timer) next = std::min(next, nextTimeOfDay(time));
  return next;
}

int secondsUntil(std::int64_t time, std::int64_t longest) {
  const std::int64_t left = time - gameClock->seconds();
  // With a longest of 300, a time 200 seconds ahead gives 200, and one 500 ahead gives 0.
  return left > longest ? 0 : static_cast<int>(std::max<std::int64_t>(0, left));
}

bool hasCome(std::int64_t time, std::int64_t next) {
  return secondsUntil(time, next - gameClock->seconds()) == 0;
}

int secondsLeft(int before, std::int64_t passed) {
  return static_cast<int>(std::max<std::int64_t>(0, before - passed));
}

int gameDay() { return static_cast<int>(nextTimeOfDay(kDayStart) / kDay); }

bool renewIfDue(pb::state::Allowance& allowance, std::int64_t next) {
  // A new allowance has a reset time of 0, so its first use sets it up.
  if (!hasCome(allowance.renews_at(), next)) return false;
  allowance.set_used(0);
  allowance.set_renews_at(next);
  return true;
}

const data::VipRow& privilegesOf(Player& player) {
  // A level without a row gets the first row, so the table must not be empty.
  const auto* row = data::vip_base().find(player.role().vip().level());
  return row ? *row : data::vip_base().rows().front();
}
