#pragma once

#include <exchange.pb.h>

#include <deque>

#include "ui/basepane.h"

// The alchemy window: today's offer, and the last three results below it. It lets taps through to what lies
// behind it, and closes when these open a screen that lies lower. Its buttons do nothing until it has an
// offer.
class AlchemyPane : public BaseCustomPane {
 public:
  AlchemyPane();

  void Refresh(const pb::exchange::OnGetExchangeInfo& offer);

 private:
  void askForBatch(const pb::exchange::Trade& trial, int uses);
  void exchange(const pb::exchange::Trade& trial, int uses);
  void announce(const pb::exchange::OnExchange& result);
  void RefreshResult(const pb::exchange::OnExchange& result);

  std::deque<pb::exchange::OnExchange> history_;  // the newest first
};
