/*
 * Sells boxes for arena points: the constructor binds a card to each box of the data table that
 * has one, and a tap checks the points here before the order goes to the server. A successful
 * reply updates the points and shows what was in the box. The rank is written once, while
 * showPoints() can be called from outside whenever the points change.
 */
#include "modules/jingjichang/interface/jingjichang_exchange_integral.h"

#include <arena.pb.h>

#include "data/rival.h"
#include "modules/gongyong/shared/lotteryresult.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "modules/juese/juese_m.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"

namespace {

void tellRefusal(int code) {
  if (code == status::ARENA_EXCHANGE_VIP_UNLOCK)
    return uiManager->CreateMsg({say("vip功能未解锁"), MSG_WARM});
  if (code == status::ARENA_EXCHANGE_POINT_UNENOUGH)
    return uiManager->CreateMsg({say("兑换宝箱时积分不足"), MSG_WARM});
  toastFailure(code);
}

std::vector<data::Reward> dropsOf(const pb::arena::onExchangeIntegral& reply) {
  std::vector<data::Reward> items;
  for (const pb::Reward& drop : reply.drops()) items.push_back(toReward(drop));
  return items;
}

}  // namespace

IntegralExchange::IntegralExchange() : BaseWindow("jingjichang", "arena_integral") {
  SetTitleVis(true);
  for (const data::ArenaBoxRow& box : data::arena_box_base()) {
    const auto card = find(zarn::format("baoxiang%02d", box.id));
    // A row of the table without a card in the layout is skipped; box 4, for one, would need a
    // node named baoxiang04.
    if (!card) continue;
    card->get<Label>("jifen")->setString(say("需要积分:") + std::to_string(box.need_point));
    const auto button = card->get<Button>("anniu02");
    button->SetDownScale(0.95F);
    button->AddListener([this, id = box.id, price = box.need_point] { buy(id, price); });
  }
  get<Label>("ziyuan01.wenzi02")->setString(std::to_string(roleModel->GetCurrentRole().arena_rank));
  showPoints();
}

void IntegralExchange::showPoints() {
  get<Label>("ziyuan01.wenzi04")->setString(std::to_string(roleModel->GetCurrentRole().arena_integral));
}

void IntegralExchange::buy(int box, int price) {
  // Having exactly the price is enough. Nothing is deducted here: showPoints() reads the points
  // from the role model.
  if (roleModel->GetCurrentRole().arena_integral < price)
    return uiManager->CreateMsg({say("积分不足,无法购买"), MSG_WARM});
  // done and failed work on the window; missed captures nothing and needs only the reply, whose
  // drops it shows as toasts.
  callServer<pb::arena::onExchangeIntegral>(
      this, {.send = [box] { arenaService->exchangeIntegral(box); },
             .done = [this](const auto& reply) { Refresh(reply); },
             .failed = [this] { showPoints(); },
             .tell = tellRefusal,
             .missed = [](const auto& reply) { toastRewards(dropsOf(reply)); }});
}

void IntegralExchange::Refresh(const pb::arena::onExchangeIntegral& reply) {
  showPoints();
  const std::vector<data::Reward> items = dropsOf(reply);
  // One item and several have different views; a reply without drops opens neither.
  if (items.size() == 1) single_lottery_result::Show(items.front());
  if (items.size() > 1) multi_lottery_result::Show(items);
}
