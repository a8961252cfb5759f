#pragma once

#include <cstdint>
#include <deque>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "config/claims.h"
#include "data/recharge.h"
#include "isolated/confmanager.h"
#include "zarn/model.h"

// Whether the player can recharge, what he has bought, and the purchases that are under way.
class RechargeModel : public BaseModel {
 public:
  bool IsOpenCharge() const { return confManager->IsOpen("charge"); }
  bool IsOpenFengCe() const { return confManager->IsOpen("fengce"); }  // the events of a closed test
  bool IsReview() const { return confManager->IsOpen("review"); }      // a store is reviewing the build

  // Of the gift for the first recharge: one of accept_status, or empty while it is not known.
  const std::string& GetGiftStatus() const { return state_.giftStatus; }
  void SetGiftStatus(std::string status) { state_.giftStatus = std::move(status); }
  // After a claim whose reply got lost, a refusal means that the gift has been given.
  void loseClaim() { state_.isClaimLost = true; }
  void settleClaim(bool given) {
    if (given || state_.isClaimLost) SetGiftStatus(accept_status::kAccepted);
  }
  bool IsOpenGift() const {
    return GetGiftStatus() == accept_status::kUnacceptable || GetGiftStatus() == accept_status::kAcceptable;
  }
  std::string GetGiftName() const;  // the text of its button
  static const std::vector<data::Reward>& firstGift() {
    return data::recharge().rows().front().first_recharge_gift;
  }

  static std::vector<const data::RechargeRow*> products();  // by id
  // For each of them: true once its bonus for the first purchase is used.
  const std::vector<bool>& GetStatusList() const { return state_.bought; }
  void SetStatusList(std::vector<bool> list) { state_.bought = std::move(list); }

  // An order names no product, only its price, so it belongs to the newest open request of that price. The
  // server may give a discount: without a match it belongs to the oldest request of the last ten seconds, or
  // to the newest of all when the reply is later than that. Null when nobody asked for it, or when the tap
  // came before the store's payment window for another order did: there is one at a time.
  void expectOrder(int product);
  const data::RechargeRow* takeOrder(int cost);
  void setPaymentComing(bool coming);  // until that window covers the game

  // Nor does the answer to a receipt name its order. So receipts count as answered only when all that were
  // sent are; answerReceipt() then returns their orders. False for one that is on its way.
  bool sendReceipt(const std::string& order_id) { return state_.sent.insert(order_id).second; }
  std::set<std::string> answerReceipt();

  void clear() override { state_ = {}; }

 private:
  struct Request {
    int product;
    std::int64_t since;     // milliseconds of gameClock
    bool isLapsed = false;  // its order will not be paid
  };

  struct {
    std::string giftStatus;
    bool isClaimLost = false;
    std::vector<bool> bought;
    std::deque<Request> ordered;
    std::optional<std::int64_t> paymentComesSince;
    std::set<std::string> sent;
    std::size_t answers = 0;
  } state_;
};

inline constexpr The<RechargeModel> rechargeModel;
