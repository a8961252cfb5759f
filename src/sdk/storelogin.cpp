/*
 * Splits a store's login text into account and session, and has the center server judge them. Both
 * work without state.
 */
#include "sdk/storelogin.h"

#include <algorithm>
#include <utility>

#include "isolated/center.h"
#include "isolated/confmanager.h"
#include "zarn/log.h"

static bool isPlain(char c) {
  return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z');
}

std::optional<StoreLogin> StoreLogin::read(const std::string& text, Session session) {
  // Tries each underscore in turn until one has a fitting account: in ":_ab12_x9!" the first has
  // none before it, and the second gives "ab12" and, with lettersAndDigits, "x9".
  for (auto line = text.begin(); (line = std::find(line, text.end(), '_')) != text.end(); ++line) {
    const auto before = std::make_reverse_iterator(line);
    const std::string account(std::find_if_not(before, text.rend(), isPlain).base(), line);
    const auto end = session == everything ? text.end() : std::find_if_not(line + 1, text.end(), isPlain);
    // Only lettersAndDigits demands a session: "ab12_" is refused there, while `everything`
    // accepts it with an empty one.
    if (!account.empty() && (session == everything || end != line + 1))
      return StoreLogin{account, std::string(line + 1, end)};
  }
  return std::nullopt;
}

void verifyStoreLogin(const Form& act, const std::string& acceptance, std::function<void(bool, int)> done) {
  const auto judge = [acceptance, done = std::move(done)](int status, const std::string& body) {
    const auto reply = readCenterReply(status, body);
    // An unreadable reply also gives 0, so a reason of 0 alone doesn't mean acceptance.
    const int reason = reply ? reply->retCode : 0;
    const bool accepted = reply && reason == 0 && reply->method == acceptance;
    vellog("the center server's word on the store login:", status, accepted);
    done(accepted, reason);
  };
  httpGet(confManager->Get_Center_server_Url(), judge, act, 10);
}
