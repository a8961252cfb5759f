#pragma once

#include <string>

#include "config/zorder.h"
#include "engine/node.h"
#include "engine/timers.h"
#include "message/service.h"

// Leads back to the login screen, whatever has ended the game: a lost connection, another login, the store.
class AccountService : public BaseService {
 public:
  ~AccountService() override { timers->cancel(guard_); }

  // The connection is gone: offers a new login, unless the player is on the way into the game anyway.
  void ReConnect();

  // Tells why the game can't go on; the only answer is a new login. The first reason given is the one that
  // stays.
  void ShowSuspended(const std::string& why, int z = ZORDER_MAIN_DAILOG);

  void ReLoginHandler();
  void ThirdPlatformLoginOut();  // the player has left at the store

 private:
  // After a logout at the store two things have to happen, in either order, before the player can log in:
  // the scene has changed, and the store has a new login.
  enum StoreLogin { none, half, complete };

  static void leaveGame();
  void showDialog(const std::string& why, int z);
  void storeLoginDone();
  void sceneReady();
  void openLogin();

  Timers::Handle guard_ = 0;
  StoreLogin storeLogin_ = none;
  Weak<Node> storeScreen_;
};

inline constexpr The<AccountService> accountService;
