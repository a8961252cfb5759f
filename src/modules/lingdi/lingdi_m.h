#pragma once

#include <manor.pb.h>

#include <cstdint>

#include "zarn/model.h"

namespace Event {
// Somebody is raiding the player at the moment of his login.
inline constexpr zarn::Event<> EVENT_MANOR_START_PLUNDERED_CD{"Event.EVENT_MANOR_START_PLUNDERED_CD"};
}  // namespace Event

// What the castle and the repositories of the player's territory hold.
class ManorModel : public BaseModel {
 public:
  void Update(const pb::manor::Update& push);
  void clear() override { stock_ = {}, advanceInstitute_ = 0; }

  std::int64_t allSilver() const { return stock_.town_silver + stock_.silver; }
  std::int64_t allJewel() const { return stock_.town_jewel + stock_.jewel; }
  std::int64_t allElement() const { return stock_.element; }
  int getAdvInsLevel() const { return advanceInstitute_; }

  bool GetIsInManor() const { return inManor_; }
  void SetIsInManor(bool inManor) { inManor_ = inManor; }

 private:
  bool inManor_ = true;
  struct {
    std::int64_t town_silver = 0, town_jewel = 0;
    std::int64_t silver = 0, jewel = 0, element = 0;  // of the repositories
  } stock_;
  int advanceInstitute_ = 0;  // its level
};

inline constexpr The<ManorModel> manorModel;
