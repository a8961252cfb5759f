#pragma once

#include <copy.pb.h>

#include <optional>
#include <vector>

#include "data/reward.h"
#include "formula/attributes.h"
#include "zarn/model.h"

struct RewardCard {
  data::Reward reward;
  bool isSpecial = false;
};

// What the hero has gained since the copy began.
struct LevelUp {
  int oldLevel = 0, newLevel = 0;
  double normal_attack = 0, normal_defence = 0, skill_attack = 0, skill_defence = 0, hp = 0;
};

// The result of the copy won last, and the hero as he was when he entered it.
class SettlementModel : public BaseModel {
 public:
  void clear() override;

  void remarkData();                                // remembers the hero
  std::optional<LevelUp> chackUpgradeItem() const;  // nothing at the same level, or without a memory

  void SetResult(const pb::copy::onUpdateResult& result) { result_ = result; }
  const pb::copy::onUpdateResult& GetResult() const { return result_; }
  std::vector<RewardCard> GetCardInfo() const;  // the normal ones first

 private:
  struct Snapshot {
    int level = 0;
    Attributes attributes;
  };

  std::optional<Snapshot> hero_;
  pb::copy::onUpdateResult result_;
};

inline constexpr The<SettlementModel> settlementModel;
