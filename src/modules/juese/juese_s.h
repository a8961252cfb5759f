#pragma once

#include <string>

#include "message/service.h"

namespace pb::role {
class Update;
}

// The way into the game: which hero the account has on the game server, a new one, its login. From then on
// the server tells by itself what changes.
class RoleService : public BaseService {
 public:
  RoleService();

  void Query(const std::string& token);
  void GetNick(int hero_id);
  void Create(const std::string& token, const std::string& nick, int hero_id);
  void Login(const std::string& token, int role_id);
  void Login(const std::string& token);  // the account's hero, whichever it is
  void charge();

  void NoListen();  // no answer to Query() will come

  void Update(const pb::role::Update& push);
};

inline constexpr The<RoleService> roleService;
