#pragma once

#include <string>

#include "zarn/event.h"

struct AccountShow {
  std::string net;  // "NETCLOSE" after the end of a game
};

// The game can't go on, and the only answer is a new login.
struct AccountSuspended {
  std::string why;
  int z = 0;  // of the dialog
};

namespace Event {

inline constexpr zarn::Event<AccountShow> EVENT_ACCOUNT_SHOW{"Event.EVENT_ACCOUNT_SHOW"};
inline constexpr zarn::Event<> EVENT_ACCOUNT_HIDE{"Event.EVENT_ACCOUNT_HIDE"};
inline constexpr zarn::Event<> EVENT_ACCOUNT_SHOW_SECENE{"Event.EVENT_ACCOUNT_SHOW_SECENE"};  // on a new one
inline constexpr zarn::Event<> EVENT_ACCOUNT_TO_MAIN{"Event.EVENT_ACCOUNT_TO_MAIN"};

// The player is known to all models: first the login ends, then the game begins (EVENT_ALL_DATA_READY_INIT).
inline constexpr zarn::Event<> EVENT_ACOUNT_JUDEGE_ISFIRST{"Event.EVENT_ACOUNT_JUDEGE_ISFIRST"};

inline constexpr zarn::Event<> EVENT_NEWBIE_FIGHT_ENTER{"Event.EVENT_NEWBIE_FIGHT_ENTER"};
inline constexpr zarn::Event<> EVENT_MODULE_TO_MANOR_DOOR{"Event.EVENT_MODULE_TO_MANOR_DOOR"};

// The ways back to the login screen.
inline constexpr zarn::Event<AccountSuspended> EVENT_ACCOUNT_SUSPENDED{"Event.EVENT_ACCOUNT_SUSPENDED"};
inline constexpr zarn::Event<> EVENT_ACCOUNT_RELOGIN{"Event.EVENT_ACCOUNT_RELOGIN"};
inline constexpr zarn::Event<> EVENT_ACCOUNT_STORE_LOGOUT{"Event.EVENT_ACCOUNT_STORE_LOGOUT"};

}  // namespace Event
