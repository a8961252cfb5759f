#pragma once

#include <string>
#include <utility>

#include "isolated/confmanager.h"
#include "zarn/model.h"

// Whether the player can recharge, and where he stands with the gift for doing so the first time.
class RechargeModel : public BaseModel {
 public:
  bool IsOpenCharge() const { return confManager->IsOpen("charge"); }
  bool IsOpenFengCe() const { return confManager->IsOpen("fengce"); }  // the events of a closed test
  bool IsReview() const { return confManager->IsOpen("review"); }      // a store is reviewing the build

  bool IsOpenGift() const { return giftStatus_ == "UNACCEPTABLE" || giftStatus_ == "ACCEPTABLE"; }
  void SetGiftStatus(std::string status) { giftStatus_ = std::move(status); }

  void clear() override { giftStatus_.clear(); }

 private:
  std::string giftStatus_;
};

inline constexpr The<RechargeModel> rechargeModel;
