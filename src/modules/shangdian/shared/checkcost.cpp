/*
 * Tells whether the player can pay and, if not, leads him to more. Currency ids go through their
 * row's type to one of the role model's resources, and CheckCost compares that amount with the
 * price. canPayOrWarn takes a Spend instead and leaves the comparison to the role model.
 */
#include "modules/shangdian/shared/checkcost.h"

#include <algorithm>

#include "config/zorder.h"
#include "modules/chongzhi/events.h"
#include "modules/juese/juese_m.h"
#include "modules/lianjin/events.h"
#include "ui/basepane.h"
#include "ui/dialog.h"
#include "valueobject/daibi_vo.h"

namespace checkcost {

namespace {

constexpr int kShortageZ = ZORDER_MAIN_SHOP + 10000;  // above the popups that ask for a purchase

struct Holding {
  std::string_view type;
  Resource resource;
};

constexpr Holding kHoldings[] = {{"silver", DLL_SILVER},
                                 {"gold", DLL_GOLD},
                                 {"jewel", DLL_JEWEL},
                                 {"element", DLL_ELEM},
                                 {"military_exploit", DLL_MILTARY}};

void offerMore(int id) {
  // Other currencies have no screen to open, so their dialog just closes.
  if (id == kCoins) notify(Event::EVENT_EXCHANGE_OPEN);
  if (id == kDiamonds) notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE);
}

}  // namespace

std::int64_t getTokenNumByTy(std::string_view type) {
  const auto* holding = std::ranges::find(kHoldings, type, &Holding::type);
  // A type that is not in the table counts as 0: any positive price is then too high, while a
  // price of 0 still passes.
  return holding == std::end(kHoldings) ? 0 : roleModel->GetResource(holding->resource);
}

std::int64_t getTokenNumById(int id) { return getTokenNumByTy(Vo_Daibi_Class(id).row->type); }

void showNotEnoughWarm(int id) {
  showDialog(kShortageZ, {.content = say(Vo_Daibi_Class(id).row->unenough_reminder),
                          .func = [id](int) { offerMore(id); }});
}

bool CheckCost(int id, std::int64_t amount, bool show) {
  // An exact amount is enough: with 50 held, 50 passes and 51 does not.
  const bool enough = amount <= getTokenNumById(id);
  if (!enough && show) showNotEnoughWarm(id);
  return enough;
}

bool canPayOrWarn(Spend currency, int price) {
  const bool enough = roleModel->IsEnoughResource(currency, price);
  if (!enough) notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, {.type = currency, .resource = price});
  return enough;
}

}  // namespace checkcost
