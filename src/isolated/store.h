#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

// What passes between the game and the store channel that the build is made for.

// The player's account at the store.
struct StoreUser {
  std::string accountid;
  std::string accounttype;         // the channel, such as "PLATFORM_PEL"
  std::optional<int> platformNum;  // the number that only some channels have
};

// The player as the store may show him.
struct StorePlayer {
  std::string id, nick;
  int level = 1, vip = 0, gold = 0;
  int serverId = 0;
  std::string serverName;
};

struct StorePurchase {
  std::string item;             // the product, where the store keeps a list
  std::string inform_call_url;  // the game server's, which the store tells of the payment
  std::string order_id, cost, desc;
  std::function<void(const std::string& receipt)> callback;
};

struct StoreQuery {
  std::string order_id;
  std::function<void(int state, const std::string& order_id)> callback;
};

// One store channel. This one is no store at all: players have accounts of the game's own, and the rest does
// nothing.
class StoreAdapter : public std::enable_shared_from_this<StoreAdapter> {
 public:
  virtual ~StoreAdapter() = default;

  virtual bool needPassword() const { return false; }  // does the game's own login ask for one?

  // Ends with callPlatform->loginAccepted(), perhaps much later, perhaps never.
  virtual void CallSdkLogin();
  virtual void CallSdkLoginOut() {}
  // `logout` is called when the player leaves at the store.
  virtual void SetCenterLogoutCallBack(const std::function<void()>& /*logout*/) {}

  virtual void InitUserInfo(const StorePlayer&) {}
  // Returns whether the store handles the purchase.
  virtual bool purchase(const StorePurchase&) { return missing("purchase"); }
  virtual bool query(const StoreQuery&) { return missing("query"); }
  virtual bool openReviews() { return missing("openReviews"); }
  virtual bool openSoftware() { return missing("openSoftware"); }
  virtual bool openShop() { return missing("openShop"); }

 private:
  static bool missing(const char* what);
};
