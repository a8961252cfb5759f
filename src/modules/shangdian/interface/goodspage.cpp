/*
 * Shows the merchant's rack from shopModel and turns taps into purchases or a paid refresh. A tap
 * is checked against the model and the player's holdings, confirmed in a dialog, and only then
 * sent through callServer. ShopService stores the reply in the model, and the page repaints from
 * there, so nothing here changes the goods itself. When a request fails, the whole rack is asked
 * for again. A redraw each second also keeps the refresh time current and notices when the rack is
 * due to change.
 */
#include "modules/shangdian/interface/goodspage.h"

#include <utility>

#include "config/color.h"
#include "config/day.h"
#include "config/status.h"
#include "config/zorder.h"
#include "engine/clock.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/shangdian/shangdian_s.h"
#include "modules/shangdian/shared/checkcost.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"
#include "valueobject/daibi_vo.h"
#include "zarn/text.h"

namespace {

constexpr int kDay = 24 * 3600;
constexpr float kIconSide = 88, kCurrencySide = 28;

// Cells count from 0 and data::nth is asked from 1, so cell 0 reads entry 1. The callers take null
// as an empty cell.
const GoodsPage::Goods* goodsAt(int place) { return data::nth(shopModel->goods().glist, place + 1); }

void showGoods(Node& card, const GoodsPage::Goods* goods) {
  card.setVisible(goods != nullptr);
  if (!goods) return;
  const data::RackGoods& row = *goods->row;
  const RewardView view = uiManager->CreateRewardInfo(row.goods);
  showIcon(*card.get<Sprite>("m_image6"), view.icon, kIconSide);
  const auto name = card.get<Label>("strokelabel1");
  name->setString(view.prefix_name.empty() ? view.name : view.prefix_name + "\n" + view.name);
  // A name without a prefix stays white, even when the view has a colour of its own.
  name->setColor(view.prefix_name.empty() ? COLOR_WHITE : view.color.value_or(COLOR_WHITE));
  card.get<Label>("shuliang02")->setString(zarn::format("x%s", row.goods.cnt));
  showIcon(*card.get<Sprite>("m_image4"), Vo_Daibi_Class(row.currency_id).row->icon, kCurrencySide);
  const auto price = card.get<Label>("wenzi");
  price->setString(std::to_string(row.price));
  // The last argument keeps the check silent. Painting runs every second and must not open the
  // dialog of a shortage.
  price->setColor(checkcost::CheckCost(row.currency_id, row.price, false) ? COLOR_WHITE : config_color_red3);
  // A sold item is only greyed here. Its cell still takes taps, and askToBuy answers them with a
  // message.
  card.get<Node>("m_image6")->setGray(!goods->is_can_buy);
  card.get<Node>("m_image7")->setVisible(!goods->is_can_buy);
}

// These codes have texts of the shop's own; any other code goes to the general toastFailure.
void toastRackFailure(int code) {
  const std::map<int, std::string> texts{{status::BUY_TYPE_NOT_EXIST, say("购买商品不存在")},
                                         {status::GOODS_SOLD_OUT, say("购买商品已售罄")},
                                         {status::NOT_ENOUGH_TOKEN, say("购买资源不足 无法购买")},
                                         {status::NOT_ENOUGH_GOLD, say("钻石不足 无法刷新")}};
  if (texts.contains(code)) {
    uiManager->CreateMsg({texts.at(code)});
  } else {
    toastFailure(code);
  }
}

// After a lost reply the rack may no longer be what the page shows.
void askForRack() { shopService->EnterShop(); }

Weak<Dialog> ask(const std::string& question, std::function<void(int)> yes) {
  return showDialog(ZORDER_MAIN_SHOP + 1, {.content = question, .func = std::move(yes)});
}

}  // namespace

std::string refreshTimeText(std::int64_t moment) {
  std::int64_t now = 0;  // seconds since the player's midnight
  for (const auto& part : zarn::split(gameClock->timeOfDay(), ":")) now = now * 60 + std::stoi(part);
  // The wait until the moment is added to the player's time of day. At 20:00 now is 72000; a
  // moment 34200 seconds ahead gives then = 106200, which is past 86400, so the text is "明日" and
  // 19800 seconds, or 05:30. The double remainder keeps a moment before today's midnight in range:
  // -3600 becomes 82800, or 23:00.
  const std::int64_t then = now + moment - gameClock->seconds(), time = (then % kDay + kDay) % kDay;
  return (then >= kDay ? say("明日") : "") + zarn::format("%02d:%02d", time / 3600, time / 60 % 60);
}

// The list keeps this number of cells, whatever a refresh brings.
RackPage::RackPage() : ShopPage("shop_wupin") {
  get<Label>("strokelabel1")->setString(say("商店"));
  get<Button>("shuaxin")->AddListener([this] { askToRefresh(); });
  const int total = static_cast<int>(shopModel->goods().glist.size());
  get<Node>("kong")->setVisible(total == 0);
  list_->AddCell({.total = total,
                  .update = [](Node& card, int place, auto&) { showGoods(card, goodsAt(place)); },
                  .tap = [this](Node&, int place, auto&) { askToBuy(place); },
                  .direction = CustomTableView::Direction::horizontal});
  RackPage::redraw();
  redrawEverySecond();
}

void RackPage::redraw() {
  const std::int64_t change = shopModel->goods().refresh_hour;
  get<Label>("shijian03")->setString(refreshTimeText(change));
  list_->DoUpdate();
  // The margin lets the server's clock pass the change first. The exchange stands behind && so
  // that it runs only when the change is due: the first tick stores the change and asks, and later
  // ticks find it stored and stay quiet. A new refresh_hour from the reply arms it again.
  if (gameClock->seconds() > change + kClockError && std::exchange(askedAfter_, change) != change)
    askForRack();
}

void RackPage::askToBuy(int place) {
  const auto* goods = goodsAt(place);
  if (!goods) return;
  if (!goods->is_can_buy) return uiManager->CreateMsg({say("商品已出售完")});
  // row belongs to the static table, while goods points into the model's list, which a new rack
  // replaces. The dialog may outlive that list, so its callback takes only the id.
  const data::RackGoods& row = *goods->row;
  if (!checkcost::CheckCost(row.currency_id, row.price)) return;
  ask(say("你确定花费%d%s购买%s吗?", row.price, say(Vo_Daibi_Class(row.currency_id).row->name),
          say(row.name)),
      whileAlive(this, [this, gid = row.id](int) { buy(gid); }));
}

void RackPage::buy(int gid) {
  // The id comes from a row that SetGoods found in this same table, so the lookup succeeds even if
  // the rack has changed since.
  const auto show = [gid](const auto&) { uiManager->CreateRewardMsg(data::shop_goods().find(gid)->goods); };
  callServer<pb::shop::OnBuyGoods>(this, {.send = [gid] { shopService->BuyGoods(gid); },
                                          .done = show,
                                          .failed = askForRack,
                                          .tell = toastRackFailure,
                                          .missed = show});
}

// Only the server checks this price.
void RackPage::askToRefresh() {
  const GoodsPage& page = shopModel->goods();
  // The cost is copied when the question is put, because the player agrees to that price only. If
  // he was asked about 20 and the model says 40 by the time he confirms, nothing is sent and the
  // question comes again with 40.
  const auto send = [this, cost = page.next_refresh_cost](int) {
    if (shopModel->goods().next_refresh_cost != cost) return askToRefresh();  // a late reply has changed it
    callServer<pb::shop::OnRefreshShop>(
        this, {.send = [] { shopService->RefreshShop(); }, .failed = askForRack, .tell = toastRackFailure});
  };
  ask(say("当前已刷新%d次 确定再花费%d钻石刷新", page.cur_refresh_times, page.next_refresh_cost),
      whileAlive(this, send))
      ->SetOneButtonRes(SPEND_GOLD, page.next_refresh_cost);
}
