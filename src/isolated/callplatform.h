#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/the.h"
#include "isolated/analytics.h"
#include "isolated/store.h"

// The one way to the store channel and to the analytics service, whichever the build is made for.
class CallPlatform {
 public:
  using Action = std::function<void()>;
  using MakeStore = std::function<std::shared_ptr<StoreAdapter>()>;

  CallPlatform(MakeStore makeStore, std::unique_ptr<AnalyticsAdapter> analytics);

  // Starts the login at the store. `done` replaces that of an earlier login.
  void CallSdkLogin(Action done);

  // True once a store has been asked to log the player in. Without it there is no user, and a login or logout
  // on the store's own screens is ignored.
  bool IsThirdPlatform = false;
  std::optional<StoreUser> getUserInfo() const;
  void SetSdkLoginCallback(Action done);
  void SetCenterLogoutCallBack(const Action& logout);  // also forgets whom to tell of a login
  void CallSdkLoginOut();

  // For the adapters: the store knows the player, and so does the center server.
  void loginAccepted(std::optional<StoreUser> user = {});

  bool needPassword() const { return store_->needPassword(); }
  void InitUserInfo(const StorePlayer& player) { store_->InitUserInfo(player); }
  bool purchase(const StorePurchase& request) { return store_->purchase(request); }
  bool query(const StoreQuery& request) { return store_->query(request); }
  bool openReviews() { return store_->openReviews(); }
  bool openSoftware() { return store_->openSoftware(); }
  bool openShop() { return store_->openShop(); }
  void CallGameForum() const;

  void CallPlatformReg(const StoreUser& account) { analytics_->CallPlatformReg(account); }
  void CallPlatformLogin(const AnalyticsLogin& login) { analytics_->CallPlatformLogin(login); }
  void CallPlatformPayment(const AnalyticsRecord& payment) { analytics_->CallPlatformPayment(payment); }
  void CallPlatformDeal(const AnalyticsRecord& deal) { analytics_->CallPlatformDeal(deal); }
  void CallPlatformTask(const AnalyticsRecord& task) { analytics_->CallPlatformTask(task); }
  void CallPlatformEvent(const std::string& key) { analytics_->CallPlatformEvent(key); }

  // When the game itself begins: the store gets a new adapter, the player stays logged in, and a logout at
  // the store now calls `logout`.
  void HotReLoadFile(const Action& logout);

 private:
  MakeStore makeStore_;
  std::shared_ptr<StoreAdapter> store_;
  std::unique_ptr<AnalyticsAdapter> analytics_;
  std::optional<StoreUser> user_;
  Action done_;
};

inline constexpr The<CallPlatform> callPlatform;
