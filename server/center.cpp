/*
 * Answers web requests about accounts, sessions and the list of servers. answer finds the method
 * for the act, runs it and wraps its result, or the code of a refusal, into one form of reply.
 * regist and auth open a session and admit the account for a short time, so that the login that
 * follows needs no password. login then issues the token by which the later acts find the account.
 * Tokens and admissions live in memory only, while save and load keep the rest.
 */
#include "center.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <algorithm>
#include <array>
#include <ranges>

#include "config/rules.h"
#include "config/status.h"
#include "data/texts.h"
#include "engine/clock.h"
#include "engine/utf8.h"
#include "game.h"
#include "native/package.h"

namespace {

// The center server's own codes.
enum Code {
  wrongAct = -2,
  noAccount = -3,
  wrongPassword = -4,
  badAccountLength = -5,
  accountExists = -6,
  wrongToken = -8,
  unknownAccount = -9,
  badPasswordLength = -10
};

constexpr int kAdmission = 60;  // seconds

// 16 random bytes as 32 hex digits. fits relies on this length to find the salt.
std::string randomText() {
  std::array<unsigned char, 16> bytes;
  if (RAND_bytes(bytes.data(), bytes.size()) != 1) throw std::runtime_error("no random bytes");
  return toHex({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

// A secret as it is kept: salt and digest.
std::string seal(const std::string& secret, const std::string& salt = randomText()) {
  // The result has 96 characters: 32 of salt, then the 32 bytes of the digest in hex.
  std::array<unsigned char, 32> digest;
  PKCS5_PBKDF2_HMAC(secret.data(), static_cast<int>(secret.size()),
                    reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                    10'000, EVP_sha256(), digest.size(), digest.data());
  return salt + toHex({reinterpret_cast<const char*>(digest.data()), digest.size()});
}

// Seals the secret again with the salt from the front of the kept text and compares. An empty seal
// fits nothing, not even an empty secret.
bool fits(const std::string& secret, const std::string& sealed) {
  return !sealed.empty() && seal(secret, sealed.substr(0, 32)) == sealed;
}

std::int64_t soon() { return gameClock->seconds() + kAdmission; }

// A missing field and an empty one look the same to the callers.
std::string field(const Web::Request& request, const char* name) {
  const auto value = request.form.find(name);
  return value == request.form.end() ? "" : value->second;
}

// The address is the host that the client used for this request, up to the colon, so it gets back
// one by which it has already reached this machine. A host without a colon is taken whole.
Json entryOf(const GameServer& server, const Web::Request& request) {
  return {{"server_id", server.row.id},
          {"server_title", server.row.title},
          {"server_ip", request.host.substr(0, request.host.find(':'))},
          {"server_port", server.port()},
          {"flow", server.row.flow}};
}

// Goes through the servers that the game has, not through the configured rows, so a row without a
// server isn't listed.
template <class Condition>
Json listServers(const Web::Request& request, Condition condition) {
  Json list = Json::array();
  for (const auto& server : game->servers) {
    if (condition(server->row)) list.push_back(entryOf(*server, request));
  }
  return list;
}

}  // namespace

Center::Center()
    : acts_{
          {"login", {"OnLogin", &Center::login}},
          {"directRegist", {"OnLogin", &Center::login}},
          {"regist", {"OnRegist", &Center::regist}},
          {"auth", {"OnAuth", &Center::auth}},
          {"authVU", {"OnAuthVU", &Center::authStore}},
          {"authQK", {"OnAuthQK", &Center::authStore}},
          {"getServerList", {"OnGetServerList", &Center::getServerList}},
          {"updateLastLoginId", {"OnUpdateLastLoginId", &Center::updateLastLoginId}},
          {"getAllowlistAndSafeguard", {"OnGetAllowlistAndSafeguard", &Center::getAllowlistAndSafeguard}},
      } {
  // The handler holds this object's address, so the Center must stay where it is for as long as
  // web may call it.
  const auto acts = acts_ | std::views::keys;
  const auto site = [this](const Web::Request& request) { return answer(request); };
  web->add("center", site, {acts.begin(), acts.end()});
}

Web::Page Center::answer(const Web::Request& request) {
  const auto act = acts_.find(field(request, "act"));
  Json param;
  try {
    // Thrown inside the try, so that a refusal made before the act was looked at gets the same
    // form of reply.
    if (request.refusal) throw Refusal(request.refusal);
    // Must come before the method is called, since an unknown act has none.
    need(act != acts_.end(), wrongAct);
    param = (this->*act->second.answer)(request);
    param["retCode"] = status::WEB_SUCCESS;
  } catch (const Refusal& refusal) {
    const std::string* text = data::center_error(refusal.code);
    // Replaces whatever param held. The code stands in the JSON; the HTTP status is 200 for
    // refusals too.
    param = {{"retCode", refusal.code}, {"retMsg", text ? *text : ""}};
  }
  const std::string reply = act == acts_.end() ? "On" : act->second.reply;
  return {200, Json{{"method", "CCenterServer." + reply}, {"param", param}}.dump()};
}

// Also answers "directRegist". The first login of an unknown account creates it.
Json Center::login(const Web::Request& request) {
  const std::string name = field(request, "account"), password = field(request, "password");
  need(!name.empty(), noAccount);
  const bool created = !accounts_.contains(name);
  // If add refuses the name or password, it throws before the account exists, and nothing is left
  // behind.
  if (created) {
    add(name, password);
    // Kept only when the account is created, for earlierLevel. A missing or unreadable number
    // gives 0.
    accounts_[name].level = std::atoi(field(request, "level").c_str());
  }
  Account& account = accounts_[name];
  // An admission serves one login: exchange clears it even when this login fails or brings a
  // password. One given at second 100 is good up to second 160.
  const bool admitted = std::exchange(account.admitted, 0) >= gameClock->seconds() && password.empty();
  // One of three is enough: a current admission, an account that has no password, or the right
  // password. An account created just now passes by the second or the third.
  need(admitted || account.password.empty() || fits(password, account.password), wrongPassword);
  // Replaces the token of an earlier login, which stops working.
  account.token = randomText();

  Json entered = Json::array();
  // Keeps the order of entered, latest first. An id without a server adds nothing.
  for (const int id : account.entered) {
    for (const Json& server : listServers(request, [id](auto& row) { return row.id == id; }))
      entered.push_back(server);
  }
  // Here only open servers with a flow of "1" are listed, while getServerList returns all of them.
  return {{"token", account.token},
          {"serverList", listServers(request, [](auto& row) { return row.flow == "1" && !row.closed; })},
          {"loginedList", entered},
          {"created", created ? 1 : 0}};
}

// Gives out a token without asking for a password and creates the account if it is unknown, so the
// caller has to decide who may have one.
std::string Center::admit(const std::string& account) { return accounts_[account].token = randomText(); }

// An empty password makes an account without one, and then the name's length isn't checked either.
// All checks come before the account is added.
void Center::add(const std::string& name, const std::string& password) {
  need(!accounts_.contains(name), accountExists);
  if (!password.empty()) {
    const auto hasLength = [](const std::string& text, std::size_t least) {
      // Counts characters and not bytes, so a name of two Chinese characters has a length of 2 and
      // not 6.
      const std::size_t length = characters(text).size();
      return length >= least && length <= kLongestLogin;
    };
    need(hasLength(name, kShortestAccount), badAccountLength);
    need(hasLength(password, kShortestPassword), badPasswordLength);
  }
  accounts_[name].password = password.empty() ? "" : seal(password);
}

Json Center::regist(const Web::Request& request) {
  const std::string name = field(request, "account"), password = field(request, "password");
  need(!name.empty(), noAccount);
  // add would take an empty password as none at all, so regist refuses it first.
  need(!password.empty(), badPasswordLength);
  add(name, password);
  return openSession(accounts_[name]);
}

Json Center::auth(const Web::Request& request) {
  const auto account = accounts_.find(field(request, "account"));
  need(account != accounts_.end(), unknownAccount);
  // With a session from an earlier regist or auth, the admission is renewed without a password.
  // The session stays the same, so there is nothing to send back.
  if (request.form.contains("session")) {
    need(fits(field(request, "session"), account->second.session), wrongToken);
    account->second.admitted = soon();
    return Json::object();
  }
  // An account without a password can't get through here, since fits refuses an empty seal.
  need(fits(field(request, "password"), account->second.password), wrongPassword);
  return openSession(account->second);
}

// The login request that follows has no password.
Json Center::openSession(Account& account) {
  // Only the sealed form is kept, so the session can't be sent a second time. A new one replaces
  // the old one.
  const std::string session = randomText();
  account.session = seal(session);
  account.admitted = soon();
  return {{"token", session}};
}

// A real server would ask the store here. This one accepts any session.
Json Center::authStore(const Web::Request& request) {
  // Either of the two field names will do, here and for the session below.
  need(!(field(request, "uid") + field(request, "accountid")).empty(), noAccount);
  need(!(field(request, "session") + field(request, "sessionid")).empty(), wrongToken);
  return Json::object();
}

Json Center::getServerList(const Web::Request& request) {
  need(!accountOf(field(request, "token")).empty(), wrongToken);
  return {{"serverList", listServers(request, [](auto&) { return true; })}};
}

Json Center::updateLastLoginId(const Web::Request& request) {
  const std::string name = accountOf(field(request, "token"));
  need(!name.empty(), wrongToken);
  const int id = std::atoi(field(request, "lastlogin_id").c_str());
  need(server_list().find(id), wrongAct);
  auto& entered = accounts_[name].entered;
  // Removed first, so that each id appears once and the latest is in front: 3, 1, 2 becomes 2, 3,
  // 1 after entering 2.
  std::erase(entered, id);
  entered.insert(entered.begin(), id);
  return Json::object();
}

Json Center::getAllowlistAndSafeguard(const Web::Request& request) {
  const std::string name = accountOf(field(request, "token"));
  need(!name.empty(), wrongToken);
  const ServerRow* row = server_list().find(std::atoi(field(request, "serverid").c_str()));
  need(row, wrongAct);
  // 0 means that the account is let in, and 1 that it is not.
  return {{"isallow", row->admits(name) ? 0 : 1}, {"content", row->content}};
}

std::string Center::accountOf(const std::string& token) const {
  // Searches all accounts, as they are sorted by name and not by token. The test for an empty
  // token is needed because accounts that have not logged in since the start have an empty one,
  // and the first of them would be found.
  const auto found = std::find_if(accounts_.begin(), accounts_.end(),
                                  [&token](const auto& entry) { return entry.second.token == token; });
  return token.empty() || found == accounts_.end() ? "" : found->first;
}

// Only looks the account up; an unknown one gives 0 and isn't created.
int Center::earlierLevel(const std::string& account) const {
  const auto found = accounts_.find(account);
  return found == accounts_.end() ? 0 : found->second.level;
}

// Leaves out token and admitted, so after a restart players have to log in again.
Json Center::save() const {
  Json accounts = Json::object();
  for (const auto& [name, account] : accounts_) {
    accounts[name] = {{"password", account.password},
                      {"session", account.session},
                      {"level", account.level},
                      {"entered", account.entered}};
  }
  return accounts;
}

void Center::load(const Json& accounts) {
  for (const auto& [name, kept] : accounts.items()) {
    Account& account = accounts_[name];
    // at throws when a key is missing, so each kept account must have all four, as save writes
    // them.
    kept.at("password").get_to(account.password);
    kept.at("session").get_to(account.session);
    kept.at("level").get_to(account.level);
    kept.at("entered").get_to(account.entered);
  }
}
