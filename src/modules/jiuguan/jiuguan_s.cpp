/*
 * Turns the server's tavern replies into changes of pumpModel and then into events. The model is
 * always updated before the event goes out, because listeners read the new state from it. Replies
 * with only a few fields are copied into an otherwise empty State, so that the merge leaves the
 * rest untouched.
 */
#include "modules/jiuguan/jiuguan_s.h"

#include "modules/jiuguan/events.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "zarn/log.h"

using State = PumpModel::State;

// Three replies have the same fields under the same numbers.
static void keepWhole(const google::protobuf::Message& reply, const zarn::Event<>& event) {
  State state;
  // If the bytes cannot be read as a State, the model stays as it was and no event is sent.
  if (!state.ParseFromString(reply.SerializeAsString())) return;
  pumpModel->cacheData(state);
  notify(event);
}

static void keepFlip(const pb::pump::on_see_card& reply) {
  // Checked before the merge, so that a wrong position changes neither the cost nor the status.
  if (!pumpModel->getCardByIndex(reply.pos())) return vellog("the tavern has no card", reply.pos());
  State change;
  change.set_card_status(reply.card_status());
  change.set_see_card_cost(reply.see_card_cost());
  pumpModel->cacheData(change);
  pumpModel->updateCardList(reply.pos(), reply.card());
  notify(Event::EVENT_UPDATE_PANE_ON_SEE_CARD, {reply.pos()});
}

PumpService::PumpService() {
  accept<State>([](const auto& reply) { keepWhole(reply, Event::EVENT_OPEN_PUMP_PANE); });
  accept<pb::pump::on_reset_partner>(
      [](const auto& reply) { keepWhole(reply, Event::EVENT_UPDATE_PANE_ON_RESET_PARTNER); });
  accept<pb::pump::on_reset_turn>(
      [](const auto& reply) { keepWhole(reply, Event::EVENT_UPDATE_PANE_ON_RESET_TURN); });
  accept<pb::pump::on_see_card>(keepFlip);
  accept<pb::pump::on_reset_card>([](const auto& reply) {
    if (!pumpModel->isFinished()) return;  // the new turn has come ahead of it
    State change;
    change.set_reflesh(reply.reflesh());
    pumpModel->cacheData(change);
    notify(Event::EVENT_UPDATE_PANE_ON_RESET_CARD);
  });
  accept<pb::pump::on_seal>([](const auto& reply) {
    State change;
    change.set_card_status(reply.card_status());
    pumpModel->cacheData(change);
    notify(Event::EVENT_UPDATE_PANE_ON_SEAL);
  });
  // The new stage brings its own cards, which replace the old list in the merge; the partners
  // already known for the turn stay.
  accept<pb::pump::on_go_to_next_stage>([](const auto& reply) {
    State change;
    change.set_stage(reply.stage());
    change.set_see_card_cost(reply.see_card_cost());
    *change.mutable_card_list() = reply.card_list();
    pumpModel->cacheData(change);
    notify(Event::EVENT_UPDATE_PANE_ON_GO_TO_NEXT_STAGE);
  });
}

void PumpService::reqSeeCard(int pos) {
  pb::pump::see_card flip;
  flip.set_pos(pos);
  requestOnce<pb::pump::on_see_card>(flip);
}
