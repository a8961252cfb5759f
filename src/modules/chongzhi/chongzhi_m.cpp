/*
 * Matches the orders that come back to the products that were asked for, with little more than the
 * price to go by, and counts the answers to the receipts sent. expectOrder queues a request with
 * its time, setPaymentComing lapses those still waiting, and takeOrder removes one for each reply,
 * lapsed or not.
 */
#include "modules/chongzhi/chongzhi_m.h"

#include <algorithm>
#include <ranges>

#include "engine/clock.h"
#include "zarn/say.h"

// Milliseconds after which the reply to a request counts as lost, and the store's payment window as never
// coming.
static constexpr int kPatience = 10'000;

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
  const std::int64_t now = gameClock->milliseconds();
  const bool isPaymentComing = state_.paymentComesSince && now - *state_.paymentComesSince <= kPatience;
  // Only products with a row are queued, which lets takeOrder dereference what it finds for them.
  if (data::recharge().find(product)) state_.ordered.push_back({product, now, isPaymentComing});
}

void RechargeModel::setPaymentComing(bool coming) {
  state_.paymentComesSince.reset();
  if (!coming) return;
  state_.paymentComesSince = gameClock->milliseconds();
  for (Request& request : state_.ordered) request.isLapsed = true;
}

const data::RechargeRow* RechargeModel::takeOrder(int cost) {
  auto& ordered = state_.ordered;
  const auto priceOf = [](const Request& request) { return data::recharge().find(request.product)->money; };
  const auto isOpen = [now = gameClock->milliseconds()](const Request& request) {
    return now - request.since <= kPatience;
  };
  if (ordered.empty()) return nullptr;
  // Searches from the newest. For queued prices 6, 30, 6 and a cost of 6, base() is at index 3,
  // and one less gives the last 6. Without a match the oldest request within kPatience is taken.
  const auto samePrice = std::ranges::find(ordered | std::views::reverse, cost, priceOf);
  auto request = samePrice == ordered.rend() ? std::ranges::find_if(ordered, isOpen) : samePrice.base() - 1;
  if (request == ordered.end()) --request;  // a late reply
  // Copied, because erase invalidates the iterator.
  const Request taken = *request;
  ordered.erase(request);
  return taken.isLapsed ? nullptr : data::recharge().find(taken.product);
}

std::set<std::string> RechargeModel::answerReceipt() {
  // With 3 receipts sent, the first two answers return an empty set; the third returns all 3 and
  // starts the count again.
  if (++state_.answers < state_.sent.size()) return {};
  state_.answers = 0;
  return std::exchange(state_.sent, {});
}
