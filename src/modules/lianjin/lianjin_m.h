#pragma once

#include <exchange.pb.h>

#include <optional>

#include "zarn/model.h"

// What alchemy offers today: the uses left, and what the next use and the next batch cost and yield.
class ExchangeModel : public BaseModel {
 public:
  void clear() override { offer.reset(); }

  std::optional<pb::exchange::OnGetExchangeInfo> offer;  // none until the server has told it
};

inline constexpr The<ExchangeModel> exchangeModel;
