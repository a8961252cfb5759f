#pragma once

#include <pump.pb.h>

#include "config/rules.h"
#include "zarn/model.h"

// The tavern's card flip: a turn has three stages of nine cards, and the card of the stage's partner ends it.
class PumpModel : public BaseModel {
 public:
  using State = pb::pump::on_get_card_info;

  void clear() override { state_.Clear(); }

  void cacheData(const State& reply);  // a field that the reply lacks keeps its value
  void updateCardList(int pos, const pb::pump::Card& card);
  const State& getData() const { return state_; }

  // Positions and stages count from 1. Null, or 0, where the server has told none.
  const pb::pump::Card* getCardByIndex(int pos) const;
  const pb::Mercenary* getMerInfoByStage(int stage) const;
  int partnerOf(int stage) const;  // the kind of mercenary
  int getCurrentStageMer() const { return partnerOf(state_.stage()); }

  bool isFaceDown(int pos) const;
  bool isDrunk() const { return state_.card_status() == tavern::kDrunk; }
  bool isFinished() const { return state_.reflesh() == 1; }
  bool isStageWon() const;  // the partner lies face up, and the player has not moved on yet
  void finishTurn() { state_.set_reflesh(1); }

 private:
  State state_;
};

inline constexpr The<PumpModel> pumpModel;
