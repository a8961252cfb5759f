/*
 * Draws mercenary cards by chance, hands them to players, and raises their stars by using up other
 * cards. A player's cards live in the list of onGetMercenaryList, which is also the message that
 * answers the client's request for them. drawCard makes a card without a uid, and giveCard numbers
 * it and adds it to the list. Status and power are derived values: findCard, giveCard and the
 * list's answer refresh them through upToDate, while strongestCard works the power out afresh.
 */
#include "mercenary.h"
#include "config/codes.h"

#include <mercenary_state.pb.h>

#include <algorithm>

#include "config/rules.h"
#include "config/status.h"
#include "data/mercenary.h"
#include "data/tables.h"
#include "engine/geometry.h"
#include "formula/mercenary.h"
#include "game.h"
#include "weighted.h"

namespace {

// The code of a star-up's answer: the first goes into the reply, the second is what a refusal at
// the highest star carries.
enum StarUpCode { kDone = 1, kAtTheTop = 2 };
constexpr int kMaterialSlots = 3;

// How likely a drawn card has this share of an aptitude of its kind.
struct AptitudeChance {
  double rate = 0, id = 0;
};

// The column random is the share itself, although it is kept in id, and pro is its weight in the
// draw.
void read(data::Cells& in, AptitudeChance& row) { in("pro", row.rate)("random", row.id); }

// The kind's value is the best possible, and the drawn share scales it: a best of 10 with a share
// of 0.5 gives 5, stored as 5 times kAptitudeUnits. powerOf divides by the same unit.
int drawAptitude(double best) {
  const auto& shares = data::tables->get<AptitudeChance>("server/mercenary_random").rows();
  return static_cast<int>(
      roundHalfUp(best * pickWeighted(shares, &AptitudeChance::rate).id * kAptitudeUnits));
}

// One for each step of quality, no two of one type.
std::array<int, 4> drawTalents(const data::MercenaryRow& kind) {
  // Every talent that a kind can draw needs a row in mercenary_talent, since the result of find is
  // used directly.
  const auto typeOf = [](int talent) { return data::mercenary_talent().find(talent)->type; };
  std::array<int, 4> talents{};
  // A copy, because the loop takes talents out of it.
  auto pool = kind.talent_random;
  // A quality of 2 fills two places and leaves the other two at 0. The draw also ends early when
  // the pool runs out of types.
  for (int i = 0; i < std::min<int>(kind.quality, talents.size()) && !pool.empty(); ++i) {
    talents[i] = pickWeighted(pool, &data::TalentChance::rate).id;
    // This removes the drawn talent too, as it has its own type.
    std::erase_if(pool, [&](const auto& other) { return typeOf(other.id) == typeOf(talents[i]); });
  }
  return talents;
}

int powerOf(const pb::Mercenary& card) {
  const auto* kind = data::mercenary_all_base().find(card.mercenary_id());
  if (!kind || kind->is_material) return 0;
  const formula::Aptitudes aptitudes{card.hp_aptitude() / kAptitudeUnits,
                                     card.attack_aptitude() / kAptitudeUnits,
                                     card.defence_aptitude() / kAptitudeUnits};
  double power =
      formula::mercenary_power_new(formula::mercenary_battle_new(aptitudes, card.star()), kind->revise);
  for (const int id : {card.talent_one(), card.talent_two(), card.talent_three(), card.talent_four()})
    if (const auto* talent = data::mercenary_talent().find(id)) power += talent->power;
  return static_cast<int>(power);
}

// Being dispatched outweighs being in the team. Only a free card can be used as material.
int statusOf(Player& player, int uid) {
  const auto& role = player.role();
  if (uid == role.mercenary_dispatch_id()) return CARD_DISPATCHED;
  return uid == role.mercenary_first_id() || uid == role.mercenary_second_id() ? CARD_IN_TEAM : CARD_FREE;
}

auto& cardsOf(Player& player) { return *player.get<pb::mercenary::onGetMercenaryList>().mutable_list(); }

// Status and power follow from the rest, so no other rule has to keep them right.
pb::Mercenary& upToDate(Player& player, pb::Mercenary& card) {
  card.set_status(statusOf(player, card.id()));
  card.set_power(powerOf(card));
  return card;
}

// Takes a material from the player, and gives its experience.
int useUp(Player& player, int uid) {
  auto& cards = cardsOf(player);
  const auto card = std::ranges::find(cards, uid, &pb::Mercenary::id);
  need(card != cards.end() && statusOf(player, uid) == CARD_FREE, status::NOT_ENOUGH_METERIAL);
  const auto* kind = data::mercenary_all_base().find(card->mercenary_id());
  need(kind, status::NOT_ENOUGH_METERIAL);
  // Worked out before erase, which destroys the card.
  const int exp = formula::card_material_exp(kind->base_exp, card->star(), card->exp());
  cards.erase(card);
  return exp;
}

pb::mercenary::onUpStar starUp(Player& player, const pb::mercenary::upStar& request) {
  const pb::Mercenary* main = findCard(player, request.id());
  need(main && !main->is_material(), status::PARAM_WRONG);
  need(main->star() < formula::kTopCardStar, kAtTheTop);
  need(formula::card_may_rise(main->star(), player.manor().advance_institute().level()),
       status::ADVANCE_INSTITUTE_LEVEL_LOW);
  need(request.material_id_size() > 0 && request.material_id_size() <= kMaterialSlots,
       status::NOT_ENOUGH_METERIAL);

  const int topExp = formula::card_star_exp(formula::kTopCardStar);
  // A card's stored experience may lie below what its star stands for, so counting starts at the
  // higher of the two: with 0 stored and 300 for its star, it starts at 300.
  int exp = std::max(main->exp(), formula::card_star_exp(main->star()));
  for (const int uid : request.material_id()) {
    need(uid != request.id(), status::PARAM_WRONG);
    // With a top of 1000 and 900 so far, a first material worth 150 leads to 1050, and a second
    // one is not taken.
    if (exp < topExp) exp += useUp(player, uid);  // what is left over stays the player's
  }
  pb::Mercenary& card = *findCard(player, request.id());
  card.set_exp(std::min(exp, topExp));
  // The star is derived from the total experience, not counted up by one.
  card.set_star(formula::card_star_of(exp));

  pb::mercenary::onUpStar reply;
  reply.set_code(kDone);
  *reply.mutable_mercenary() = upToDate(player, card);
  return reply;
}

}  // namespace

pb::Mercenary drawCard(int kind) {
  const auto* row = data::mercenary_all_base().find(kind);
  // An unknown kind is refused before anything is drawn.
  need(row, status::PARAM_WRONG);
  pb::Mercenary card;
  card.set_mercenary_id(kind);
  card.set_is_material(row->is_material ? 1 : 0);
  card.set_star(0);
  card.set_exp(0);
  card.set_hp_aptitude(drawAptitude(row->hp_aptitude));
  card.set_attack_aptitude(drawAptitude(row->attack_aptitude));
  card.set_defence_aptitude(drawAptitude(row->defence_aptitude));
  const auto talents = drawTalents(*row);
  card.set_talent_one(talents[0]);
  card.set_talent_two(talents[1]);
  card.set_talent_three(talents[2]);
  card.set_talent_four(talents[3]);
  // Power depends on the card alone and can be set here; status depends on the uid and the owner,
  // so it waits for giveCard.
  card.set_power(powerOf(card));
  return card;
}

const pb::Mercenary& giveCard(Player& player, const pb::Mercenary& card) {
  auto& uids = player.get<pb::state::CardUids>();
  // The counter is first raised to the highest uid owned, then by one: with last at 5 and a card 7
  // in the list, the new card gets 8. Since the counter is kept, 8 isn't given again after that
  // card is used up.
  for (const auto& owned : cardsOf(player)) uids.set_last(std::max(uids.last(), owned.id()));
  uids.set_last(uids.last() + 1);
  pb::Mercenary& added = *cardsOf(player).Add() = card;
  added.set_id(uids.last());
  return upToDate(player, added);
}

// Also writes the fresh status and power into the stored card, so a lookup can change the player's
// state.
pb::Mercenary* findCard(Player& player, int uid) {
  auto& cards = cardsOf(player);
  const auto card = std::ranges::find(cards, uid, &pb::Mercenary::id);
  return card == cards.end() ? nullptr : &upToDate(player, *card);
}

const pb::Mercenary* strongestCard(Player& player) {
  const auto& cards = cardsOf(player);
  // Materials count as 0, so a player who owns nothing else still gets one of them. Among equals
  // the first in the list wins.
  const auto best = std::ranges::max_element(cards, {}, [](const auto& card) { return powerOf(card); });
  return best == cards.end() ? nullptr : &*best;
}

int strongestPower(Player& player) {
  const pb::Mercenary* best = strongestCard(player);
  return best ? powerOf(*best) : 0;
}

void serveMercenary() {
  game->rewardHandlers["mercenary"] = [](Player& player, const data::Reward& reward) {
    for (int i = 0; i < reward.cnt; ++i) giveCard(player, drawCard(reward.id));
  };
  game->answer<pb::mercenary::getMercenaryList>([](Player& player, const pb::mercenary::getMercenaryList&) {
    // Team and dispatch are stored in the role, not in the cards, so the whole list is refreshed
    // before it goes out.
    for (auto& card : cardsOf(player)) upToDate(player, card);
    return player.get<pb::mercenary::onGetMercenaryList>();
  });
  game->answer<pb::mercenary::upStar>(starUp);
}
