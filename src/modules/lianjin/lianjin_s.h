#pragma once

#include "message/service.h"

// The namespace "exchange": alchemy, which turns diamonds into coins.
class ExchangeService : public BaseService {
 public:
  ExchangeService();

  void GetExchangeInfo();
  void Exchange(int uses);
};

inline constexpr The<ExchangeService> exchangeService;
