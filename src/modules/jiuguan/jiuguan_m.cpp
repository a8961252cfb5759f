/*
 * Keeps the tavern's state as one message into which whole and partial replies are merged, and
 * answers questions about it. Lookups turn positions and stages, which count from 1, into list
 * indexes and check the range on the way.
 */
#include "modules/jiuguan/jiuguan_m.h"

#include <algorithm>

#include "config/rules.h"

void PumpModel::cacheData(const State& reply) {
  // A merge appends to lists.
  if (!reply.mer_list().empty()) state_.clear_mer_list();
  // Without this, nine new cards merged into nine old ones would make eighteen. An empty list in a
  // reply leaves the old one in place.
  if (!reply.card_list().empty()) state_.clear_card_list();
  if (!reply.mer_data().empty()) state_.clear_mer_data();
  state_.MergeFrom(reply);
}

void PumpModel::updateCardList(int pos, const pb::pump::Card& card) {
  if (getCardByIndex(pos)) *state_.mutable_card_list(pos - 1) = card;
}

const pb::pump::Card* PumpModel::getCardByIndex(int pos) const {
  return pos < 1 || pos > std::min(tavern::kCards, state_.card_list_size()) ? nullptr
                                                                            : &state_.card_list(pos - 1);
}

const pb::Mercenary* PumpModel::getMerInfoByStage(int stage) const {
  return stage < 1 || stage > state_.mer_data_size() ? nullptr : &state_.mer_data(stage - 1);
}

int PumpModel::partnerOf(int stage) const {
  // Each entry names its own stage, so the list is searched; mer_data, by contrast, is indexed by
  // stage.
  const auto partner = std::ranges::find(state_.mer_list(), stage, &pb::pump::Partner::stage);
  return partner == state_.mer_list().end() ? 0 : partner->mer_id();
}

bool PumpModel::isFaceDown(int pos) const {
  const auto* card = getCardByIndex(pos);
  return card && card->status() == tavern::kFaceDown;
}

bool PumpModel::isStageWon() const {
  return !isFinished() && std::ranges::any_of(state_.card_list(), [](const auto& card) {
    return card.type() == "mer" && card.status() != tavern::kFaceDown;
  });
}
