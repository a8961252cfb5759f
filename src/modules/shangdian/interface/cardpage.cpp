/*
 * Shows the cards of the open box and runs their draws. show() fills a list cell and ties its
 * buttons to GetCardOne and GetCardTen, which look the card up again, check that it can be used
 * and paid for, and send the draw. The reply opens a result window, kept in result_ so that the
 * page can remove it. The window of a ten draw can start another through GetCardTen, and a failed
 * draw enters the box again.
 */
#include "modules/shangdian/interface/cardpage.h"

#include <utility>

#include "config/status.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/lotteryresult.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shangdian_s.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/vip/vip_m.h"
#include "proxy/callserver.h"
#include "proxy/guide.h"
#include "proxy/uimanager.h"
#include "ui/basepane.h"
#include "ui/windowparts.h"
#include "util/pictures.h"
#include "valueobject/daibi_vo.h"

namespace {

bool isGold(const DrawCard& card) { return card.row->name == "gold_box"; }

int goldCardVipLevel() { return VipModel::FetchAbleLevel("use_shop_gold_box").value_or(0); }

void showPrice(ResourceCount& count, int currency, int price) {
  count.ChangeIcon(Vo_Daibi_Class(currency).row->small_icon);
  count.setString(price);
}

void toastDrawFailure(int code) {
  if (code == status::NOT_ENOUGH_TOKEN) return uiManager->CreateMsg({say("抽奖资源不足，无法抽奖")});
  if (code == status::FAIL) return uiManager->CreateMsg({say("抽奖失败")});
  toastFailure(code);
}

void reportDraw(int card_id) {
  const std::vector<std::string> steps{"OP_GEVENT_SHOP_NORMAL_CALL", "OP_GEVENT_SHOP_SUPER_CALL",
                                       "OP_GEVENT_SHOP_GOD_CALL"};
  // A card for which nth() finds no step is not reported.
  if (const auto* step = data::nth(steps, card_id)) reportGuide(GEvent::GEVENT_CLICK, {*step});
}

}  // namespace

CardPage::CardPage() : ShopPage("shop_card") {
  // The page needs an open box from the start: box() is dereferenced here and again whenever a
  // draw is sent.
  get<Label>("biaoti01")->setString(say(shopModel->box()->china_name) + say("抽奖"));
  list_->AddCell(
      {.total = static_cast<int>(shopModel->cards().size()),
       .update = [this](Node& cell, int index, auto&) { show(cell, shopModel->cards().at(index)); },
       .direction = CustomTableView::Direction::horizontal});
  redrawEverySecond();
}

void CardPage::onExit() {
  if (result_) result_->removeFromParent();  // its button for another draw needs this page
  ShopPage::onExit();
}

// A card that stays where it is keeps the finger that holds its button.
void CardPage::redraw() {
  const std::size_t count = shopModel->cards().size();
  // Stores the new count and compares the old one in a single step. From 3 cards to 3 the cells
  // are only refreshed; from 3 to 2 the list is also given its new total.
  if (std::exchange(shown_, count) == count) return list_->DoUpdate();
  list_->DoUpdate(static_cast<int>(count));
}

Weak<Node> CardPage::drawButton(int card_id) const {
  // A card that no cell has shown yet has no entry and gives an empty pointer. The entries are
  // weak, so a button that is gone gives one too.
  const auto button = drawButtons_.find(card_id);
  return button == drawButtons_.end() ? nullptr : button->second;
}

void CardPage::show(Node& cell, const DrawCard& card) {
  const int id = card.row->id, wait = card.countdown();
  setDisplayFrame(*cell.get<Sprite>("di"), zarn::format("ui_shop_card_%d.png", id));
  setDisplayFrame(*cell.get<Sprite>("tittle"), zarn::format("ui_shop_lvtext%02d.png", id));
  setDisplayFrame(*cell.get<Sprite>("baoxiang"), card.row->box_pic);
  setDisplayFrame(*cell.get<Sprite>("m_image2"), card.row->drop_desc_pic);

  for (const char* name : {"m_image3", "daojishi", "mianfeilingqu"})
    cell.get<Node>(name)->setVisible(wait > 0);
  // 3725 seconds become 01:02:05. The hours are not cut at a day, so 90000 seconds become
  // 25:00:00.
  cell.get<Label>("daojishi")
      ->setString(zarn::format("%02d:%02d:%02d", wait / 3600, wait / 60 % 60, wait % 60));

  // A gold card has no single draw, so both the free count and the single price stay hidden. For
  // the others the countdown decides: at 0 the free count is shown, above 0 the price.
  const bool single = !isGold(card);
  for (const char* name : {"mianfeishengyu", "shuzi", "ci"})
    cell.get<Node>(name)->setVisible(single && wait == 0);
  // The count is that of the last reply: 0 when the countdown has run out since.
  cell.get<Label>("shuzi")->setString(std::to_string(std::max(card.free_single_times, 1)));
  for (const char* name : {"danchou", "rescount02"}) cell.get<Node>(name)->setVisible(single && wait > 0);
  showPrice(*cell.get<ResourceCount>("rescount02"), card.row->single_cost_ty, card.single_lottery_cost);
  showPrice(*cell.get<ResourceCount>("rescount01"), card.row->multiple_cost_ty, card.multiple_lottery_cost);

  const auto one = cell.get<Button>("anniu03"), ten = cell.get<Button>("anniu02");
  one->setVisible(single);
  // The listeners keep the id and not the card, so a tap uses the card as the model has it at that
  // moment.
  one->AddListener([this, id] { GetCardOne(id); });
  ten->AddListener([this, id] { GetCardTen(id, true); });
  // The single button of a gold card is hidden, so its ten button is the one to be found by
  // drawButton() and rested after a result.
  drawButtons_[id] = single ? one : ten;
}

const DrawCard* CardPage::usable(int card_id) {
  // A card that the model no longer has gives null without a message. Callers just stop on null,
  // as the player has been told of the other cases here.
  const DrawCard* card = shopModel->card(card_id);
  if (!card || card->is_useable) return card;
  // He may have risen to that level since the box was opened.
  if (isGold(*card) && roleModel->GetCurrentRole().vip >= goldCardVipLevel()) return card;
  uiManager->CreateMsg({isGold(*card) ? say("升级到vip%d可抽奖", goldCardVipLevel()) : say("暂未开放")});
  return nullptr;
}

void CardPage::GetCardOne(int card_id) {
  const DrawCard* card = usable(card_id);
  if (!card) return;
  // The cost is checked only while the countdown runs. At 0 the draw is free, and a player without
  // the currency must still get through.
  if (card->countdown() > 0 && !checkcost::CheckCost(card->row->single_cost_ty, card->single_lottery_cost))
    return;
  const auto onResultClosed = [this] {  // by a tap anywhere, also above one of these
    constexpr double kRest = 0.5;       // short, as the player knows what they do
    // A button whose cell has been destroyed is skipped, since the page holds no more than a weak
    // pointer to it.
    for (const auto& [id, weak] : drawButtons_)
      if (const auto button = weak.lock()) restUnderTaps(*button, {}, kRest);
  };
  const auto showResult = [=, this](const pb::shop::OnDrawLottery& reply) {
    result_ = single_lottery_result::Show(toReward(reply.item()), whileAlive(this, onResultClosed));
  };
  // Sending, failure and a missed reply use no part of the page, so they do not depend on its
  // being open. Only showResult needs it, to keep the result window.
  callServer<pb::shop::OnDrawLottery>(
      this,
      {.send = [card_id] { shopService->DrawLottery(shopModel->box()->id, card_id); },
       .done = showResult,
       .failed = [] { shopService->EnterBox(*shopModel->box()); },  // a lost draw may have been the free one
       .status = &pb::shop::OnDrawLottery::code,
       .tell = toastDrawFailure,
       .missed = [](const auto& reply) { toastRewards({toReward(reply.item())}); }});
  reportDraw(card_id);
}

void CardPage::GetCardTen(int card_id, bool confirm) {
  const DrawCard* card = usable(card_id);
  if (!card) return;
  const int currency = card->row->multiple_cost_ty, price = card->multiple_lottery_cost;
  // The cost is checked before the question is put, so that a player who cannot pay is not asked
  // to confirm.
  if (!checkcost::CheckCost(currency, price)) return;
  // The result window asks for another draw with confirm false: the checks above are repeated, but
  // there is no second question and no report.
  if (!confirm) return sendTen(card_id);
  showDialog(ZORDER_MAIN_SHOP + 1,
             {.content = say("你确定花费%d%s抽奖吗?", price, say(Vo_Daibi_Class(currency).row->name)),
              .func = whileAlive(this, [this, card_id](int) { sendTen(card_id); })});
  reportDraw(card_id);
}

void CardPage::sendTen(int card_id) {
  // Captured by copy in the callbacks below, because they run after this function has returned.
  const auto itemsOf = [](const pb::shop::OnTenDrawLottery& reply) {
    std::vector<data::Reward> items;
    for (const auto& item : reply.items()) items.push_back(toReward(item));
    return items;
  };
  const auto showResult = [this, card_id, itemsOf](const pb::shop::OnTenDrawLottery& reply) {
    // The earlier result stays open until the next reply is there. It is removed first so that two
    // windows never lie on top of each other.
    if (result_) result_->removeFromParent();
    result_ = multi_lottery_result::Show(itemsOf(reply),
                                         whileAlive(this, [this, card_id] { GetCardTen(card_id, false); }));
  };
  callServer<pb::shop::OnTenDrawLottery>(
      this, {.send = [card_id] { shopService->TenDrawLottery(shopModel->box()->id, card_id); },
             .done = showResult,
             .failed = [] { shopService->EnterBox(*shopModel->box()); },
             .status = &pb::shop::OnTenDrawLottery::code,
             .tell = toastDrawFailure,
             .missed = [itemsOf](const auto& reply) { toastRewards(itemsOf(reply)); }});
}
