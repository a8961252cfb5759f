// The guard of the fortress, who is a mercenary card, and the beast cards.
#include <defence.pb.h>
#include <reslist.pb.h>

#include <algorithm>

#include "config/status.h"
#include "formula/beast.h"
#include "formula/mercenary.h"
#include "game.h"
#include "manor.h"
#include "mercenary.h"

namespace defence = pb::defence;

namespace {

// The same cards as the bag lists.
auto& cardsOf(Player& player) { return *player.get<pb::reslist::onGetBeastList>().mutable_beast_list(); }

// Gives an iterator into the player's list, which erasing cards can invalidate. It also refuses a
// card whose kind has no row, and kindOf relies on that when it dereferences its lookup.
auto cardOf(Player& player, int uid) {
  const auto card = std::ranges::find(cardsOf(player), uid, &pb::BeastCard::beast_id);
  need(card != cardsOf(player).end() && data::defense_beast_base_info().find(card->id()),
       status::PARAM_WRONG);
  return card;
}

const data::BeastRow& kindOf(const pb::BeastCard& card) {
  return *data::defense_beast_base_info().find(card.id());
}

// A card of the dungeon team leaves that team.
void dispatch(Player& player, const defence::dispatchBeast& request) {
  const pb::Mercenary* card = findCard(player, request.beast_id());
  need(card && !card->is_material(), status::PARAM_WRONG);
  pb::role::Update& role = player.role();
  if (role.mercenary_first_id() == card->id()) role.set_mercenary_first_id(0);
  if (role.mercenary_second_id() == card->id()) role.set_mercenary_second_id(0);
  // There is one post for a guard, so the new one replaces whoever held it.
  role.set_mercenary_dispatch_id(card->id());
}

// Level and experience are the card's own, while the aptitudes come from the row of its kind. Two
// cards of the same kind and level therefore show the same power.
defence::onGetInfo describe(Player& player, const defence::getInfo& request) {
  const pb::BeastCard& card = *cardOf(player, request.beast_id());
  const data::BeastRow& kind = kindOf(card);
  defence::onGetInfo reply;
  reply.set_id(card.id());
  reply.set_level(card.level());
  reply.set_exp(card.exp());
  reply.set_hp_aptitude(kind.hp_aptitude);
  reply.set_attack_aptitude(kind.attack_aptitude);
  reply.set_defence_aptitude(kind.defence_aptitude);
  reply.set_resist_aptitude(kind.resist_aptitude);
  reply.set_power(static_cast<int>(formula::get_power(
      card.level(), kind.type,
      {kind.hp_aptitude, kind.attack_aptitude, kind.defence_aptitude, kind.resist_aptitude})));
  return reply;
}

defence::onUpgradeBeast upgrade(Player& player, const defence::upgradeBeast& request) {
  const int castle = player.castleLevel();
  // Besides refusing a card at its limit, this keeps the lower bound of the clamp below from
  // exceeding the upper one.
  need(cardOf(player, request.target())->level() < castle, status::BEAST_LEVEL_IN_MAX);
  need(request.sub_size() > 0 && request.sub_size() <= formula::kBeastMaterials,
       status::BEAST_EXP_NOT_ENOUGH);
  int gain = 0;
  for (const int uid : request.sub()) {
    need(uid != request.target(), status::PARAM_WRONG);
    const auto material = cardOf(player, uid);
    gain += formula::beast_material_exp(kindOf(*material), material->exp());
    // Erased at once, so a uid that is listed twice is not found the second time and the request
    // is refused.
    cardsOf(player).erase(material);
  }
  // Looked up only now, since the erasures may have moved the cards.
  pb::BeastCard& card = *cardOf(player, request.target());
  card.set_exp(card.exp() + gain);
  // The level neither falls nor passes the castle's. For a card of level 8 in a castle of level
  // 10, experience worth level 12 gives 10, and experience worth 7 leaves 8. The experience itself
  // is stored uncut.
  card.set_level(std::clamp(formula::beast_level_of(kindOf(card).quality, card.exp()), card.level(), castle));

  defence::onUpgradeBeast reply;
  reply.set_exp(card.exp());
  reply.set_level(card.level());
  return reply;
}

}  // namespace

void serveBeasts() {
  game->answer<defence::getBeastList>([](Player& player, const defence::getBeastList&) {
    defence::onGetBeastList reply;
    *reply.mutable_beast_list() = cardsOf(player);
    return reply;
  });
  game->answer<defence::dispatchBeast>(dispatch);
  game->answer<defence::getInfo>(describe);
  game->answer<defence::upgradeBeast>(upgrade);
}
