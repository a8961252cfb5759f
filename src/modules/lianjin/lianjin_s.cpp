/*
 * Sends alchemy's requests and turns both replies into the model's offer, announcing each one it
 * stores.
 */
#include "modules/lianjin/lianjin_s.h"

#include "config/status.h"
#include "modules/lianjin/events.h"
#include "modules/lianjin/lianjin_m.h"

// Both replies carry the offer.
template <class Reply>
static void keepOffer(const Reply& reply) {
  // Starts from an empty offer, so nothing of the old one remains, and notifies last, when it is
  // complete.
  auto& offer = exchangeModel->offer.emplace();
  offer.set_remain_times(reply.remain_times());
  offer.set_total_times(reply.total_times());
  offer.set_multiple_times(reply.multiple_times());
  *offer.mutable_next_trial() = reply.next_trial();
  *offer.mutable_multiple_trial() = reply.multiple_trial();
  notify(Event::EVENT_EXCHANGE_ON_GETEXCHANGEINFO);
}

ExchangeService::ExchangeService() {
  accept<pb::exchange::OnGetExchangeInfo>([](const auto& reply) { keepOffer(reply); });
  accept<pb::exchange::OnExchange>([](const auto& reply) {
    // A refused exchange leaves the last offer in place and sends no event.
    if (reply.retcode() == status::SUCCESS) keepOffer(reply);
  });
}

void ExchangeService::GetExchangeInfo() { request(pb::exchange::GetExchangeInfo()); }

void ExchangeService::Exchange(int uses) {
  pb::exchange::Exchange exchange;
  exchange.set_multiple_times(uses);
  requestOnce<pb::exchange::OnExchange>(exchange);
}
