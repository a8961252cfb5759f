// Who fights beside the hero: in copies for free, in a raid for coins.
#include <copy_state.pb.h>
#include <deploy.pb.h>

#include <algorithm>
#include <utility>

#include "config/codes.h"
#include "config/kinds.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/mercenary.h"
#include "formula/price.h"
#include "game.h"
#include "manor.h"
#include "mercenary.h"
#include "money.h"
#include "valueobject/jingling_vo.h"

namespace {

// Whoever leaves his place gives his own fee back.
void putInRaidTeam(Player& player, int place, int id, std::int64_t fee) {
  auto& team = player.get<pb::state::RaidTeam>();
  // A place not used before starts with occupant 0, so withdrawing from an empty one ends at the
  // next line, without a refund.
  int& occupant = (*team.mutable_places())[place];
  if (occupant == id) return;  // he has been paid, and the reply got lost
  occupant = id;
  // Stores the new fee and gives back the one it replaces, before the new one is charged. Where
  // 300 was paid and the newcomer costs 500, the player gets 300 and pays 500, so the refund can
  // help to cover the price.
  give(player, "silver", std::exchange((*team.mutable_fees())[place], fee));
  pay(player, "silver", fee);
}

// An id of 0 with the default fee empties a place. The range check matters for the last branch,
// which takes whatever place is left to be the spirit's.
void put(Player& player, int team, int place, int id, double raidFee = 0) {
  need((team == TYPE_COPY_NORMAL || team == TYPE_COYP_PLUNDER) && place >= kFirstCardPlace &&
           place <= kSpiritPlace,
       status::FAIL);
  if (team == TYPE_COYP_PLUNDER) {
    // The cast drops the fraction: a fee of 120.9 costs 120.
    putInRaidTeam(player, place, id, static_cast<std::int64_t>(raidFee));
  } else if (place == kFirstCardPlace) {
    player.role().set_mercenary_first_id(id);
  } else if (place == kSecondCardPlace) {
    player.role().set_mercenary_second_id(id);
  } else {
    player.role().set_copy_spirit_id(id);
  }
}

// Empties whichever of these posts the card holds. It has to run before put, which would otherwise
// leave the card at two of them, or be undone by it.
void relieve(pb::role::Update& role, int card) {
  if (role.mercenary_first_id() == card) role.set_mercenary_first_id(0);
  if (role.mercenary_second_id() == card) role.set_mercenary_second_id(0);
  if (role.mercenary_dispatch_id() == card) role.set_mercenary_dispatch_id(0);
}

template <class Reply, class Request>
Reply deploy(Player& player, const Request& request, double raidFee) {
  put(player, request.type(), request.to(), request.id(), raidFee);
  Reply reply;
  reply.set_id(request.id());
  reply.set_pos(request.to());
  reply.set_type(request.type());
  return reply;
}

auto deployCard(Player& player, const pb::deploy::deployMercenary& request) {
  // Narrower than the check in put, which would also let a card into the spirit's place.
  need(request.to() == kFirstCardPlace || request.to() == kSecondCardPlace, status::FAIL);
  need(player.castleLevel() >=
           (request.to() == kFirstCardPlace ? kFirstMercenaryCastle : kSecondMercenaryCastle),
       status::TOWN_LEVEL_LOW);
  const pb::Mercenary* card = findCard(player, request.id());
  // Null both for a card that the player lacks and for one without a row, so a single check covers
  // the two.
  const auto* kind = card ? data::mercenary_all_base().find(card->mercenary_id()) : nullptr;
  need(kind && !kind->is_material, status::UNLOCK_MERCENARY_ID);
  relieve(player.role(), card->id());
  // Computed for copies as well, where put ignores it.
  const double fee =
      formula::mercenary_battle_fee(kind->battle_factor, player.role().hero().level(), card->star());
  return deploy<pb::deploy::onDeployMercenary>(player, request, fee);
}

auto deploySpirit(Player& player, const pb::deploy::deploySprite& request) {
  need(request.to() == kSpiritPlace && player.manor().spirit_temple().level() > 0, status::FAIL);
  const auto& spirits = player.role().spirits();
  const auto owned = std::ranges::find(spirits, request.id(), &pb::role::Update::Spirit::id);
  need(owned != spirits.end(), status::UNLOCK_SPIRIT_ID);
  Vo_Jingling_Class spirit;
  spirit.Update(*owned);
  return deploy<pb::deploy::onDeploySprite>(player, request, spirit.GetDeployCost());
}

auto withdraw(Player& player, const pb::deploy::delDeployInfo& request) {
  // The type and place from the request are checked inside put. In a raid team this also returns
  // the fee that was paid for the place.
  put(player, request.type(), request.pos(), 0);
  pb::deploy::onDelDeployInfo reply;
  reply.set_pos(request.pos());
  reply.set_type(request.type());
  return reply;
}

}  // namespace

void serveDeploy() {
  game->answer<pb::deploy::deployMercenary>(deployCard);
  game->answer<pb::deploy::deploySprite>(deploySpirit);
  game->answer<pb::deploy::delDeployInfo>(withdraw);
}
