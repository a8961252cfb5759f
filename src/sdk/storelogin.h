#pragma once

#include <functional>
#include <optional>
#include <string>

#include "isolated/web.h"

// What a login at a store ends with: a text such as "account_session".
struct StoreLogin {
  enum Session { lettersAndDigits, everything };

  // The account is the letters and digits before the underscore, the session what comes behind it.
  static std::optional<StoreLogin> read(const std::string& text, Session session);

  std::string account, session;
};

// Asks the center server whether it knows such a login. `done` also gets the reason of a refusal, 0 for none.
void verifyStoreLogin(const Form& act, const std::string& acceptance,
                      std::function<void(bool accepted, int reason)> done);
