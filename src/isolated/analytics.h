#pragma once

#include <map>
#include <string>

#include "isolated/store.h"

struct AnalyticsLogin {
  std::string accountId, accountType;
  int level = 1, gameServer = 0;
};

using AnalyticsRecord = std::map<std::string, std::string>;  // its fields are the service's own

// The build's analytics service. This base class reports nothing.
class AnalyticsAdapter {
 public:
  virtual ~AnalyticsAdapter() = default;
  virtual void CallPlatformReg(const StoreUser& /*newAccount*/) {}
  virtual void CallPlatformLogin(const AnalyticsLogin&) {}
  virtual void CallPlatformPayment(const AnalyticsRecord&) {}
  virtual void CallPlatformDeal(const AnalyticsRecord&) {}
  virtual void CallPlatformTask(const AnalyticsRecord&) {}
  virtual void CallPlatformEvent(const std::string& /*key*/) {}
};
