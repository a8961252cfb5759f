#pragma once

#include <string>

#include "config/zorder.h"
#include "message/service.h"

// Ends a game, whatever the reason: a lost connection, another login, the store. ReloginController shows the
// way back to the login screen.
class AccountService : public BaseService {
 public:
  // The connection is gone: offers a new login, unless the player is on the way into the game anyway.
  void ReConnect();

  // Tells why the game can't go on; the only answer is a new login. The first reason given is the one that
  // stays.
  void ShowSuspended(const std::string& why, int z = ZORDER_MAIN_DAILOG);

  void ReLoginHandler();
  void ThirdPlatformLoginOut();  // the player has logged out at the store
};

inline constexpr The<AccountService> accountService;
