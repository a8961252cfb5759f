/*
 * Keeps the server's last word on the open box and the rack, joined by id to the static tables.
 * Entries whose id has no row are logged and dropped, so users of cards() and goods() can follow
 * row without a test. The rows are pointers into the tables and are not owned. OpenBox must come
 * before SetCards, because card ids are looked up in the open box.
 */
#include "modules/shangdian/shangdian_m.h"

#include <algorithm>

#include "engine/clock.h"
#include "zarn/log.h"

static void readSingleDraw(DrawCard& card, const pb::shop::Card& message) {
  card.single_lottery_cost = message.single_lottery_cost();
  card.free_single_times = message.free_single_times();
  // The remaining seconds become a fixed moment, so countdown() needs no ticking. The 64-bit
  // factor matters: as int, more than 2147483 seconds times 1000 would overflow.
  card.freeAt = gameClock->milliseconds() + std::int64_t{1000} * message.countdown_time();
}

int DrawCard::countdown() const {
  // Rounds up, so 0 appears only when the draw is really free: 1 ms left gives 1000 / 1000 = 1,
  // and 0 ms gives 999 / 1000 = 0.
  return static_cast<int>(std::max<std::int64_t>(0, (freeAt - gameClock->milliseconds() + 999) / 1000));
}

void ShopModel::clear() {
  box_ = nullptr;
  cards_.clear();
  goods_ = {};
}

std::vector<const data::ShopGoods*> ShopModel::goodsOf(const std::string& category) {
  std::vector<const data::ShopGoods*> goods;
  if (const auto* row = data::shop().find(category))
    for (const auto& one : row->subobject) goods.push_back(&one);
  return goods;
}

const data::BoxRow* ShopModel::boxNamed(const std::string& name) {
  const auto& boxes = data::shop_box_base();
  const auto box = std::ranges::find(boxes, name, &data::BoxRow::name);
  return box == boxes.end() ? nullptr : &*box;
}

void ShopModel::OpenBox(const data::BoxRow& box) {
  // Entering the same box again keeps its cards until the reply replaces them.
  if (box_ != &box) cards_.clear();
  box_ = &box;
}

void ShopModel::SetCards(const google::protobuf::RepeatedPtrField<pb::shop::Card>& cards) {
  cards_.clear();
  for (const auto& message : cards) {
    DrawCard card{.row = box_ ? box_->cards.find(message.card_id()) : nullptr,
                  .multiple_lottery_cost = message.multiple_lottery_cost(),
                  .is_useable = message.is_useable()};
    if (!card.row) {
      vellog("the open box has no card", message.card_id());
      continue;
    }
    readSingleDraw(card, message);
    cards_.push_back(card);
  }
}

void ShopModel::UpdateCard(const pb::shop::Card& message) {
  // Only the fields of a single draw change; the price of a multiple draw and is_useable stay. An
  // id that is not in the list is ignored.
  for (DrawCard& card : cards_)
    if (card.row->id == message.card_id()) readSingleDraw(card, message);
}

const DrawCard* ShopModel::card(int card_id) const {
  const auto card = std::ranges::find(cards_, card_id, [](const DrawCard& one) { return one.row->id; });
  return card == cards_.end() ? nullptr : &*card;
}

void ShopModel::SetGoods(const pb::shop::Goods& detail) {
  // The assignment also empties glist, so pointers to earlier Goods are no longer valid after
  // this.
  goods_ = {.cur_refresh_times = detail.cur_refresh_times(),
            .next_refresh_cost = detail.next_refresh_cost(),
            .refresh_hour = detail.refresh_hour()};
  for (const auto& item : detail.goodses()) {
    if (const auto* row = data::shop_goods().find(item.gid())) {
      goods_.glist.push_back({row, item.is_can_buy()});
    } else {
      vellog("shop_goods has no row", item.gid());
    }
  }
}

void ShopModel::MarkSold(int gid) {
  for (auto& goods : goods_.glist)
    if (goods.row->id == gid) goods.is_can_buy = false;
}
