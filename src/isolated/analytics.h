#pragma once

#include <string>

#include "isolated/store.h"

struct AnalyticsLogin {
  std::string accountId, accountType;
  int level = 1, gameServer = 0;
};

// Hears how players fare, for the analytics service of the build. This one keeps it to itself.
class AnalyticsAdapter {
 public:
  virtual ~AnalyticsAdapter() = default;
  virtual void CallPlatformReg(const StoreUser& /*newAccount*/) {}
  virtual void CallPlatformLogin(const AnalyticsLogin&) {}
  virtual void CallPlatformEvent(const std::string& /*key*/) {}
};
