#pragma once

#include <functional>
#include <string>

#include "engine/timers.h"
#include "isolated/analytics.h"
#include "isolated/store.h"

// The iOS store sells and shows pages; accounts are the game's own.
class IosStore : public StoreAdapter {
 public:
  bool needPassword() const override { return true; }
  bool purchase(const StorePurchase& request) override;
  bool openReviews() override;
  bool openSoftware() override;
  bool openShop() override;
};

// A handset maker's store: accounts only.
class VuStore : public StoreAdapter {
 public:
  void CallSdkLogin() override;
};

// An aggregator of Android stores.
class PelStore : public StoreAdapter {
 public:
  void CallSdkLogin() override;
  void SetCenterLogoutCallBack(const std::function<void()>& logout) override;
  void InitUserInfo(const StorePlayer& player) override;
  bool purchase(const StorePurchase& request) override;
  bool query(const StoreQuery& request) override;

 private:
  void finishLogin(const std::string& text);

  Timers::Handle retry_ = 0;  // of a login that the center server has refused
  double pause_ = 1;          // seconds before the next one
};

// Stands in for a store on the desktop. No money moves: the player chooses how the payment ends.
class DemoStore : public StoreAdapter {
 public:
  bool purchase(const StorePurchase& request) override;
};

// The same as a store that never calls back, and tells the game server of the payment itself.
class InformingDemoStore : public StoreAdapter {
 public:
  bool purchase(const StorePurchase& request) override;
};

// Reports to the analytics service through the phone.
class Analytics : public AnalyticsAdapter {
 public:
  void CallPlatformLogin(const AnalyticsLogin& login) override;
  void CallPlatformEvent(const std::string& key) override;
};
