#include "modules/chongzhi/chongzhi_m.h"

#include <algorithm>

#include "zarn/say.h"

std::string RechargeModel::GetGiftName() const {
  return GetGiftStatus() == accept_status::kAcceptable ? say("领取") : say("充值");
}

std::vector<const data::RechargeRow*> RechargeModel::products() {
  std::vector<const data::RechargeRow*> rows;
  for (const auto& row : data::recharge()) rows.push_back(&row);
  std::ranges::sort(rows, {}, &data::RechargeRow::id);
  return rows;
}

const data::RechargeRow* RechargeModel::takeOrder(int cost) {
  auto& ordered = state_.ordered;
  for (auto id = ordered.begin(); id != ordered.end(); ++id) {
    const data::RechargeRow* product = data::recharge().find(*id);
    if (!product || product->money != cost) continue;
    ordered.erase(id);
    return product;
  }
  return nullptr;
}

std::set<std::string> RechargeModel::answerReceipt() {
  if (++state_.answers < state_.sent.size()) return {};
  state_.answers = 0;
  return std::exchange(state_.sent, {});
}
