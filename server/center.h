#pragma once

#include <map>
#include <string>
#include <vector>

#include "config/rules.h"
#include "engine/the.h"
#include "json.h"
#include "web.h"

// Bytes of the longest name that fits into a box of the login. Names that phones and stores give are no
// longer.
inline constexpr std::size_t kLongestIdentifier = 4 * kLongestLogin;

// The center server: knows the accounts and lists the game servers.
class Center {
 public:
  Center();

  std::string accountOf(const std::string& token) const;  // "" for a token that nobody has
  int earlierLevel(const std::string& account) const;     // in an earlier edition of the game; 0 for none

  std::string admit(const std::string& account);  // a token without a login, for the orders of a story

  Json save() const;
  void load(const Json& accounts);
  void clear() { accounts_.clear(); }

 private:
  struct Account {
    std::string password, session;  // sealed; empty for none
    int level = 0;
    std::vector<int> entered;   // game servers, the last one first
    std::string token;          // for the game servers, until the next login
    std::int64_t admitted = 0;  // until this second of gameClock, after "auth", one "login" needs no password
  };

  struct Act {
    std::string reply;
    Json (Center::*answer)(const Web::Request& request);
  };

  Web::Page answer(const Web::Request& request);
  void add(const std::string& name, const std::string& password);
  static Json openSession(Account& account);

  Json login(const Web::Request& request);
  Json regist(const Web::Request& request);
  Json auth(const Web::Request& request);
  Json getServerList(const Web::Request& request);
  Json updateLastLoginId(const Web::Request& request);
  Json getAllowlistAndSafeguard(const Web::Request& request);
  Json authStore(const Web::Request& request);

  const std::map<std::string, Act> acts_;
  std::map<std::string, Account> accounts_;
};

inline constexpr The<Center> center;
