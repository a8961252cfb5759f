#pragma once

#include <functional>
#include <set>
#include <string>

#include "isolated/center.h"
#include "isolated/web.h"

// What the center server can be asked, and what the player is told when it refuses.
struct CenterAct {
  // Of each kind only one act is under way at a time. The player waits for the answer, except for that to a
  // note.
  enum Kind { account, servers, entry, note } kind;
  const char* name;
  const char* reply;  // the method of its answer, or empty for any
  std::string (*refusal)(const CenterReply& reply);
};

namespace act {
extern const CenterAct login, directRegist, regist, auth, registIos, getServerList, updateLastLoginId,
    getAllowlistAndSafeguard;
}

// The account authority, which the player needs before any game server.
//
//   center_.ask(act::getServerList, {{"token", token}}, [this](const auto& param) { ... });
class CenterServer {
 public:
  using Accepted = std::function<void(const nlohmann::json& param)>;

  // A second act of a kind that is under way isn't sent. Once the game has begun no answer counts. When
  // `failed` is called, the player has been told why.
  void ask(const CenterAct& act, Form form, Accepted accepted = nullptr,
           std::function<void()> failed = nullptr);

  void forget();  // what has been asked: the answers would be for an account that has been left

 private:
  void release(const CenterAct& act);

  std::set<CenterAct::Kind> busy_;
  int round_ = 0;  // counts the times of forgetting
};
