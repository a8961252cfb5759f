// The lottery boxes of the namespace "shop".
#include "data/lottery.h"

#include <shop.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "data/stage.h"
#include "data/token.h"
#include "engine/clock.h"
#include "game.h"
#include "money.h"
#include "vip.h"
#include "weighted.h"

namespace {

constexpr int kTenDraws = 10;
constexpr int kMercenaryBox = 1000, kCopper = 1, kSilver = 2;
constexpr int kFriendshipPrice = 10;  // points for one draw

// One card of one box, for one player.
class Lottery {
 public:
  // Finds the card in the tables and the player's count of free draws for it, and brings that
  // count up to date. A box or card that is not in the tables ends the request with
  // BUY_TYPE_NOT_EXIST.
  Lottery(Player& player, int box_id, int card_id) : player_(player), box_id_(box_id) {
    const auto* box = data::shop_box_base().find(box_id);
    card_ = box ? box->cards.find(card_id) : nullptr;
    need(card_, status::BUY_TYPE_NOT_EXIST);
    // Card 2 of box 1000 has the key 10002. Keys stay distinct as long as card ids are below 10.
    // The entry is created on first use.
    free_ = &(*player.get<pb::state::Shop>().mutable_free_draws())[box_id * 10 + card_id];
    // Only the count is reset. renews_at stays set, because drawFree() takes its absence to mean
    // that this card has never had a free draw.
    if (hasCome(free_->renews_at(), nextFreeDraws())) free_->set_used(0);
  }

  // The countdown is above 0 whenever a single draw costs something: the client hides the price otherwise.
  pb::shop::Card describe() const {
    pb::shop::Card card;
    card.set_card_id(card_->id);
    card.set_single_lottery_cost(card_->single_cost_num);
    card.set_multiple_lottery_cost(card_->multiple_cost_num);
    card.set_free_single_times(freeLeft());
    // With renewal 90 seconds away this is 90; with a time already past, or none set, it is 1. A
    // remaining free draw turns the countdown into 0 on the next line.
    const auto wait = std::max<std::int64_t>(1, free_->renews_at() - gameClock->seconds());
    card.set_countdown_time(freeLeft() > 0 ? 0 : static_cast<int>(wait));
    card.set_is_useable(isOpen());
    return card;
  }

  // Three allowed and one used leave 2; a used count above the table's number gives 0, not a
  // negative number.
  int freeLeft() const { return std::max(0, card_->free_single_times - free_->used()); }

  pb::Reward drawOne() { return freeLeft() > 0 ? drawFree() : drawPaid(); }

  // The tutorial promises mercenaries, so the first free draw of each card of their box brings one.
  pb::Reward drawFree() {
    need(freeLeft() > 0, status::IN_CDTIME);
    // Must be read before useFreeDraw(), which sets renews_at on the first draw.
    const bool isPromised = box_id_ == kMercenaryBox && !free_->has_renews_at();
    useFreeDraw();
    return isPromised ? drawMercenary() : draw();
  }

  pb::Reward drawPaid() {
    // draw() checks this again, but here it has to come before the charge.
    need(isOpen(), status::VIP_LEVEL_NOT_ENOUGH);
    charge(card_->single_cost_ty, card_->single_cost_num);
    return draw();
  }

  pb::Reward draw() {  // the caller has charged for it
    need(isOpen(), status::VIP_LEVEL_NOT_ENOUGH);
    return win(pickWeighted(pools().single_lottery, &data::DropPool::rate));
  }

  // Some of the ten come from the better pool, at random places.
  std::vector<pb::Reward> drawTen() {
    need(isOpen(), status::VIP_LEVEL_NOT_ENOUGH);
    charge(card_->multiple_cost_ty, card_->multiple_cost_num);
    // The index counts from 0, so the first weight stands for one better item, and at least one of
    // the ten is better.
    int better = static_cast<int>(pickIndex(pools().high_quality_num)) + 1;
    std::vector<pb::Reward> items;
    for (int left = kTenDraws; left > 0; --left) {
      // Picks the places in a single pass. With 2 better items among 10 left, a number from 1 to
      // 10 hits in 2 of 10 cases. Once as many draws are left as better items, each one hits; at 0
      // none does, so the number comes out exactly.
      const bool isBetter = (*chance)(left) <= better;
      better -= isBetter ? 1 : 0;
      items.push_back(isBetter ? win(pools().high_quality_item) : draw());
    }
    return items;
  }

 private:
  pb::Reward drawMercenary() {
    need(isOpen(), status::VIP_LEVEL_NOT_ENOUGH);
    // Takes the first mercenary pool whatever its rate; a card without one falls back to an
    // ordinary draw.
    const auto found = std::ranges::find(pools().single_lottery, "mercenary", &data::DropPool::type);
    return found == pools().single_lottery.end() ? draw() : win(*found);
  }

  // Only the card named "gold_box" depends on the VIP level; the others are open to everyone.
  bool isOpen() const { return card_->name != "gold_box" || unlocks(player_, "use_shop_gold_box"); }

  std::int64_t nextFreeDraws() const {
    const std::string& time = card_->single_reset_time;
    // Without a fixed time of day the wait counts from now, in seconds.
    return time.empty() ? gameClock->seconds() + card_->single_back_interval : nextTimeOfDay(time);
  }

  void useFreeDraw() {
    // Only the first draw of a round sets the time, so later ones do not put it off. With an
    // interval of 600 seconds, draws at 100 and 400 both leave it at 700.
    if (free_->used() == 0) free_->set_renews_at(nextFreeDraws());
    free_->set_used(free_->used() + 1);
  }

  void charge(int currency_id, int price) {
    const std::string& currency = data::token_base().find(currency_id)->type;
    need(wealth(player_, currency) >= price, status::NOT_ENOUGH_TOKEN);
    pay(player_, currency, price);
  }

  const data::BoxPools& pools() const {
    // The pools depend on the hero's level, so the same card can hold other rewards for a stronger
    // player.
    const int stage = data::level_stage("shop_box", player_.role().hero().level());
    const auto* pools = data::shop_box_lib(box_id_, card_->id, stage);
    need(pools, status::FAIL);
    return *pools;
  }

  // Picks one thing from the pool, gives it to the player at once and returns it in the form for
  // the client. Callers need not give it again, and may ignore the result.
  pb::Reward win(const data::DropPool& pool) {
    const auto rank = [](const std::vector<int>& weights) {
      // Ranks count from 1, and 0 means that the pool has none: of two weights, picking the second
      // gives 2.
      return weights.empty() ? 0 : static_cast<int>(pickIndex(weights)) + 1;
    };
    const data::Reward reward{.type = pool.type,
                              .id = pickWeighted(pool.id_arr, &data::Drop::rate).id,
                              .quality = rank(pool.quality_arr),
                              .prefix = rank(pool.prefix_arr)};
    give(player_, reward);
    return toWire(reward);
  }

  Player& player_;
  int box_id_;
  const data::BoxCard* card_ = nullptr;
  pb::state::Allowance* free_ = nullptr;
};

void drawForFriendship(Player& player, int draws) {
  // The points for all draws are checked and taken before the first one. With 35 points, three
  // draws leave 5 and four are refused. draw() is called directly, so neither free draws nor the
  // card's own price are touched.
  const int left = player.role().friendship_point() - draws * kFriendshipPrice;
  need(left >= 0, status::NOT_ENOUGH_TOKEN);
  player.role().set_friendship_point(left);
  for (int made = 0; made < draws; ++made) Lottery(player, kMercenaryBox, kCopper).draw();
}

// The requests of an earlier shop draw from the mercenary box. Their replies do not say what was won.
void serveEarlierDraws() {
  using namespace pb::shop;
  game->answer<GetCallInfo>([](Player&, const GetCallInfo&) { return onGetCallInfo(); });
  game->answer<FreeCall>([](Player& player, const FreeCall& call) {
    Lottery(player, kMercenaryBox, call.id()).drawFree();
    return onFreeCall();
  });
  game->answer<CostCall>([](Player& player, const CostCall& call) {
    Lottery(player, kMercenaryBox, call.id()).drawPaid();
    return onCostCall();
  });
  game->answer<UseGoldOne>(
      [](Player& player, const UseGoldOne&) { Lottery(player, kMercenaryBox, kSilver).drawPaid(); });
  game->answer<UseGoldTen>(
      [](Player& player, const UseGoldTen&) { Lottery(player, kMercenaryBox, kSilver).drawTen(); });
  game->answer<UseFriendShipOne>(
      [](Player& player, const UseFriendShipOne&) { drawForFriendship(player, 1); });
  game->answer<UseFriendShipTen>(
      [](Player& player, const UseFriendShipTen&) { drawForFriendship(player, kTenDraws); });
}

}  // namespace

void serveLottery() {
  serveEarlierDraws();
  game->answer<pb::shop::EnterBox>([](Player& player, const pb::shop::EnterBox& enter) {
    const auto* box = data::shop_box_base().find(enter.box_id());
    need(box, status::BUY_TYPE_NOT_EXIST);
    pb::shop::OnEnterBox reply;
    // Building a Lottery also resets a used count whose time has come, so looking at a box can
    // change the player's state.
    for (const auto& card : box->cards) *reply.add_cards() = Lottery(player, box->id, card.id).describe();
    return reply;
  });

  game->answer<pb::shop::DrawLottery>([](Player& player, const pb::shop::DrawLottery& draw) {
    // The same object draws and then describes, so card_info already shows the free draws and
    // countdown after this draw.
    Lottery lottery(player, draw.box_id(), draw.card_id());
    pb::shop::OnDrawLottery reply;
    *reply.mutable_item() = lottery.drawOne();
    *reply.mutable_card_info() = lottery.describe();
    reply.set_code(status::SUCCESS);
    return reply;
  });

  game->answer<pb::shop::TenDrawLottery>([](Player& player, const pb::shop::TenDrawLottery& draw) {
    pb::shop::OnTenDrawLottery reply;
    for (const auto& item : Lottery(player, draw.box_id(), draw.card_id()).drawTen())
      *reply.add_items() = item;
    reply.set_code(status::SUCCESS);
    return reply;
  });
}
