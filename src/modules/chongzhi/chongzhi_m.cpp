#include "modules/chongzhi/chongzhi_m.h"

#include <algorithm>
#include <iterator>

#include "engine/clock.h"
#include "zarn/say.h"

static constexpr int kPatience = 10;  // seconds after which the reply to a request counts as lost

std::string RechargeModel::GetGiftName() const {
  return GetGiftStatus() == accept_status::kAcceptable ? say("领取") : say("充值");
}

std::vector<const data::RechargeRow*> RechargeModel::products() {
  std::vector<const data::RechargeRow*> rows;
  for (const auto& row : data::recharge()) rows.push_back(&row);
  std::ranges::sort(rows, {}, &data::RechargeRow::id);
  return rows;
}

void RechargeModel::expectOrder(int product) {
  if (data::recharge().find(product)) state_.ordered.push_back({product, gameClock->seconds()});
}

const data::RechargeRow* RechargeModel::takeOrder(int cost) {
  auto& ordered = state_.ordered;
  const auto priceOf = [](const Request& request) { return data::recharge().find(request.product)->money; };
  const auto isOpen = [now = gameClock->seconds()](const Request& request) {
    return now - request.since <= kPatience;
  };
  auto request = std::ranges::find(ordered, cost, priceOf);
  if (request == ordered.end()) request = std::ranges::find_if(ordered, isOpen);
  if (request == ordered.end()) {  // a late reply
    if (ordered.empty()) return nullptr;
    request = std::prev(ordered.end());
  }
  const int product = request->product;
  ordered.erase(request);
  return data::recharge().find(product);
}

std::set<std::string> RechargeModel::answerReceipt() {
  if (++state_.answers < state_.sent.size()) return {};
  state_.answers = 0;
  return std::exchange(state_.sent, {});
}
