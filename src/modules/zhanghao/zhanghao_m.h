#pragma once

#include <role.pb.h>

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "modules/zhanghao/events.h"
#include "zarn/model.h"

// A game server, as the center server lists it.
struct ServerEntry {
  int server_id = 0;
  std::string server_title, server_ip;
  int server_port = 0;
  std::string flow;  // how busy it is, the number of a LoginState

  bool inMaintenance() const { return flow == "4"; }
};

// The center server's list under that name. Entries that describe no server are left out.
std::vector<ServerEntry> readServers(const nlohmann::json& param, const char* list);

// Who plays, and on which server.
class AccountModel : public BaseModel {
 public:
  AccountModel();

  // Of the build, so they stay from one account to the next.
  std::string GAMEIP;  // the center server's address
  std::string platform;
  int platformNum = 1;

  std::string Accountid;
  std::string token;  // admits to the game servers
  std::vector<ServerEntry> servers, recommended;
  std::vector<ServerEntry> entered;             // by this account, the last one first
  std::vector<pb::role::onQuery::Role> heroes;  // on the server that was asked last

  void setLoginData(const nlohmann::json& param);  // of the reply to a login
  void clear() override;

  const ServerEntry& GetCurrentServer() const { return current_; }  // nameless before the hero's login
  void SetCurrentServer(const ServerEntry& server) { current_ = server; }

  // While it is set the player is on the way into the game, and a lost connection is ignored.
  bool GetIsInLogin() const { return inLogin_; }
  void SetIsInLogin(bool inLogin) { inLogin_ = inLogin; }
  bool GetIsFirstPlayer() const { return first_; }  // his hero has just been made
  void SetIsFirstPlayer(bool first) { first_ = first; }

 private:
  ServerEntry current_;
  bool inLogin_ = true, first_ = true;
};

inline constexpr The<AccountModel> accountModel;
