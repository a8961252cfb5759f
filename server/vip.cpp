// VIP levels, their packs and the daily gift.
#include "vip.h"

#include <activity_state.pb.h>
#include <vip.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "game.h"
#include "money.h"

namespace {

// vip_day holds the day of the last claim, not a flag, so a new day makes the gift wait again
// without anything being reset.
bool giftWaits(Player& player) {
  return player.role().vip().level() > 0 && player.get<pb::state::Gifts>().vip_day() != gameDay();
}

pb::vip::onQueryVipGiftDaily tellGift(Player& player, const pb::vip::QueryVipGiftDaily&) {
  pb::vip::onQueryVipGiftDaily reply;
  reply.set_validnowaday(giftWaits(player));
  return reply;
}

pb::vip::onReceiveDailyAward claimGift(Player& player, const pb::vip::ReceiveDailyAward&) {
  // giftWaits is false at level 0 as well. Asking for the level first gives such a player the
  // fitting status.
  need(player.role().vip().level() > 0, status::IS_NOT_VIP);
  need(giftWaits(player), status::GIFT_HAD_RECEIVED);
  player.get<pb::state::Gifts>().set_vip_day(gameDay());
  give(player, privilegesOf(player).gift_everyday);
  return success<pb::vip::onReceiveDailyAward>();
}

void claimLowestPack(Player& player, const pb::vip::AwardPrivilegePacks&) {
  auto& vip = *player.role().mutable_vip();
  // can_award is the id of the last pack taken, so packs go out singly and in order. At level 4
  // with can_award 2, one request gives pack 3, the next pack 4, and a third is refused. Past the
  // end of the table there is no row, which is refused alike.
  const data::VipRow* row = data::vip_base().find(vip.can_award() + 1);
  need(row && row->id <= vip.level(), status::VIP_LEVEL_NOT_ENOUGH);
  vip.set_can_award(row->id);
  give(player, row->privilege_package);
}

}  // namespace

bool unlocks(Player& player, const std::string& feature) {
  return std::ranges::any_of(data::vip_base(), [&](const data::VipRow& row) {
    return row.id <= player.role().vip().level() && std::ranges::count(row.unlock, feature) > 0;
  });
}

void growVip(Player& player, int points) {
  // Has to be read before the loop raises the level, or the differences below would all be zero.
  const data::VipRow& before = privilegesOf(player);
  auto& role = player.role();
  auto& vip = *role.mutable_vip();
  vip.set_growth_value(vip.growth_value() + points);
  // The level rises while the loop runs, so one payment can climb several levels; it never falls.
  for (const auto& row : data::vip_base())
    if (row.id > vip.level() && vip.growth_value() >= row.growth_value) vip.set_level(row.id);

  const data::VipRow& now = privilegesOf(player);
  // Adding the difference keeps what the limit gained elsewhere: a maximum of 120 with a VIP share
  // going from 10 to 30 becomes 140.
  role.set_max_energy(role.max_energy() + now.limit_energy - before.limit_energy);
  role.set_max_activity(role.max_activity() + now.activity - before.activity);
  role.set_cur_activity(role.cur_activity() + now.cur_activity_add - before.cur_activity_add);
}

void serveVip() {
  game->answer<pb::vip::QueryVipGiftDaily>(tellGift);
  game->answer<pb::vip::ReceiveDailyAward>(claimGift);
  game->answer<pb::vip::AwardPrivilegePacks>(claimLowestPack);
}
