#include "modules/yindao/needs.h"

#include <algorithm>
#include <map>

#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"

namespace {

// Nobody waits for essence, which the first chapters hardly bring, or for the coins in the mine.
bool has(const data::Reward& need) {
  static const std::map<std::string, Spend> kCurrencies{{"gold", SPEND_GOLD},
                                                        {"silver", SPEND_SILVER},
                                                        {"jewel", SPEND_JEWEL},
                                                        {"military_exploit", SPEND_MILTARY}};
  if (need.type == "activity") return roleModel->GetCurrentRole().cur_activity >= need.cnt;
  const auto currency = kCurrencies.find(need.type);
  return currency == kCurrencies.end() || roleModel->IsEnoughResource(currency->second, need.cnt);
}

// The player has just begun it. Until the server confirms it, a tap would offer him the upgrade again.
bool isUpgradeUnconfirmed(Manor building) {
  return manorModel->GetIsUpgrading(building) && !manorModel->getManorIsUpgrading(building);
}

}  // namespace

bool hasNeeds(const data::GuideRow& step) {
  if (step.way == data::kGuideExplain) return true;
  if (const auto building = manorOfKey(step.struct_); building && isUpgradeUnconfirmed(*building))
    return false;
  const auto next = std::ranges::find_if(data::guide(), [&step](const data::GuideRow& other) {
    return other.id >= step.id && other.roll_back == step.roll_back && !other.needs.empty();
  });
  return next == data::guide().end() ||
         (roleModel->GetNodeId() >= stepBefore(step) && std::ranges::all_of(next->needs, has));
}
