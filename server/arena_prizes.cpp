// What an arena rank brings: points every hour, boxes for the points, and a badge for the first three.
#include <arena_state.pb.h>

#include "allowance.h"
#include "arena.h"
#include "config/codes.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/rival.h"
#include "data/stage.h"
#include "data/tables.h"
#include "engine/clock.h"
#include "game.h"
#include "money.h"
#include "vip.h"
#include "weighted.h"

namespace {

using namespace pb::arena;

constexpr int kBadgeLife = kBadgeDays * 24 * 3600, kPointsEvery = kArenaPointMinutes * 60;
constexpr int kBadges = 3;
constexpr int kGoldBox = 3;
constexpr int kPools = 101, kGoldPools = 301;  // of the first stage of levels; the next row is for all others

using Choices = std::vector<std::vector<int>>;  // each a value and its weight

// One kind of reward in a box. rate is its weight against the other pools of the row; the id and
// the prefix are then drawn from their own weighted lists.
struct Pool {
  std::string type;
  int cnt = 1, quality = 0, rate = 0;
  Choices id_arr, prefix_arr;
};

struct PoolsRow {
  int id = 0;
  std::vector<std::string> drop_types;  // empty allows all
  std::vector<Pool> pools;
};

void read(data::Cells& in, Pool& pool) {
  in("cnt", pool.cnt)("quality", pool.quality, 0)("rate", pool.rate)("id_arr", pool.id_arr)(
      "prefix_arr", pool.prefix_arr, Choices{});
}

// Each kind has its own column, and the column's name becomes the type. Pools that drop_types
// doesn't list are left out while reading, so drawFor can draw from all that remain.
void read(data::Cells& in, PoolsRow& row) {
  in("id", row.id)("drop_types", row.drop_types);
  for (const char* type : {"equip", "prop", "gem", "giant_shred", "enchanting"}) {
    Pool pool;
    in(type, pool);
    pool.type = type;
    if (row.drop_types.empty() || std::ranges::count(row.drop_types, type) > 0) row.pools.push_back(pool);
  }
}

// The choices {5, 1} and {8, 3} give 8 three times out of four. An empty list gives 0, which is
// how a reward without prefixes gets its prefix.
int pick(const Choices& choices) {
  return choices.empty() ? 0 : pickWeighted(choices, [](const auto& choice) { return choice.at(1); }).at(0);
}

data::Reward drawFor(int level, int box) {
  const auto& table = data::tables->get<PoolsRow>("server/intergral_exchange");
  const int first = box == kGoldBox ? kGoldPools : kPools;
  // The first stage of levels uses row 101, or 301 for the gold box, and all others use 102 or
  // 302. The four rows must exist, since the result of find is used without a test.
  const PoolsRow& row = *table.find(data::level_stage("arena_box", level) == 1 ? first : first + 1);
  const Pool& pool = pickWeighted(row.pools, &Pool::rate);
  return {.type = pool.type,
          .id = pick(pool.id_arr),
          .cnt = pool.cnt,
          .quality = pool.quality,
          .prefix = pick(pool.prefix_arr)};
}

// Also takes points away, when given a negative number. The caller must have checked that there
// are enough.
void addPoints(Player& player, std::int64_t points) {
  player.role().set_arena_integral(static_cast<int>(player.role().arena_integral() + points));
}

onExchangeIntegral buyBox(Player& player, const exchangeIntegral& request) {
  const data::ArenaBoxRow* box = data::arena_box_base().find(request.box_id());
  need(box, status::PARAM_WRONG);
  // Only the gold box asks for the VIP privilege.
  need(box->id != kGoldBox || unlocks(player, "arena_gold_box"), status::ARENA_EXCHANGE_VIP_UNLOCK);
  need(player.role().arena_integral() >= box->need_point, status::ARENA_EXCHANGE_POINT_UNENOUGH);
  // All checks are done by now, so a refused purchase costs nothing.
  addPoints(player, -box->need_point);

  auto reply = success<onExchangeIntegral>();
  // Each drop is drawn on its own, so the same reward can come up more than once.
  for (int i = 0; i < box->drop_num; ++i) {
    const data::Reward reward = drawFor(player.role().hero().level(), box->id);
    give(player, reward);
    *reply.add_drops() = toWire(reward);
  }
  return reply;
}

// The badge is kept in two places, on the role and on its hero, and they must change together. 0
// takes it off.
void wear(Player& player, int badge) {
  player.role().set_arena_badge(badge);
  player.role().mutable_hero()->set_badge_id(badge);
}

void tellBadgeTime(Player& player) {
  if (player.role().arena_badge() == 0) return;
  sendRemainTime push;
  push.set_remain_time(static_cast<int>(player.get<pb::state::Arena>().badge_end() - gameClock->seconds()));
  player.send(push);
}

onOpenBadgeWindow badgeOffer(Player& player) {
  // The badge's id is the rank itself, 1 to 3. Lower places get 0, and so does a player whose rank
  // is 0.
  const int rank = player.role().arena_rank(), badge = rank <= kBadges ? rank : 0;
  onOpenBadgeWindow offer;
  offer.set_can_get_badge_id(badge);
  // 1 means that he already wears the badge of his rank. Someone who wears badge 3 and has risen
  // to rank 2 gets 0 here and can take badge 2.
  offer.set_status(badge > 0 && player.role().arena_badge() == badge ? 1 : 0);
  return offer;
}

onArena takeBadge(Player& player, const getBadge&) {
  const onOpenBadgeWindow offer = badgeOffer(player);
  // A badge that is being worn can't be taken again, so its time can't be extended before it runs
  // out.
  if (offer.can_get_badge_id() == 0 || offer.status() != 0) return arenaReply(ArenaCode::noBadge);
  wear(player, offer.can_get_badge_id());
  player.get<pb::state::Arena>().set_badge_end(gameClock->seconds() + kBadgeLife);
  tellBadgeTime(player);
  return arenaReply(ArenaCode::badgeTaken);
}

// Changes that come with time are not pushed automatically.
void passTime(Player& player, std::int64_t seconds) {
  // Without a rank, no time is saved up towards the points either.
  if (player.role().arena_rank() <= 0) return;
  auto& state = player.get<pb::state::Arena>();
  pb::role::Update push;
  // Time is carried over from call to call. If points come every 3600 seconds, 3000 unpaid and
  // 1000 passed make 4000: one payment, and 400 stay unpaid.
  const std::int64_t unpaid = state.unpaid_seconds() + seconds;
  if (unpaid >= kPointsEvery) {
    // Divided first, so that only whole periods are paid. The rank held now sets the points for
    // all of them.
    addPoints(player, unpaid / kPointsEvery * data::arena_rank(player.role().arena_rank()));
    push.set_arena_integral(player.role().arena_integral());
  }
  state.set_unpaid_seconds(unpaid % kPointsEvery);
  // The test for presence is needed: an end that was never set reads as 0 and would count as come.
  if (state.has_badge_end() && secondsUntil(state.badge_end(), kBadgeLife) == 0) {
    state.clear_badge_end();
    wear(player, 0);
    push.set_arena_badge(0);
    *push.mutable_hero() = player.role().hero();
  }
  // An update in which nothing was set has a size of 0 and is not sent.
  if (push.ByteSizeLong() > 0) player.send(push);
}

}  // namespace

void serveArenaPrizes() {
  game->answer<exchangeIntegral>(buyBox);
  game->answer<openBadgeWindow>([](Player& player, const openBadgeWindow&) { return badgeOffer(player); });
  game->answer<getBadge>(takeBadge);
  game->onElapsed(passTime);
  game->onLogin.emplace_back(tellBadgeTime);
  // Lets rewards of this type be given from other places, through the same addPoints.
  game->rewardHandlers["arena_point"] = [](Player& player, const data::Reward& reward) {
    addPoints(player, reward.cnt);
  };
}
