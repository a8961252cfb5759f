#pragma once

#include <optional>
#include <string>

#include "modules/zhanghao/accountlogin.h"
#include "modules/zhanghao/interface/createhero.h"
#include "modules/zhanghao/interface/serverlist.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "zarn/controller.h"

// Leads the player from his account over a game server to his hero, and hands him over to the game.
class LoginController : public BaseController {
 public:
  LoginController();

 private:
  void open();
  void enterAccount(const std::string& account, const nlohmann::json& param);
  void leaveAccount();

  void showServer();
  void showServerList();
  void enterServer();
  void connect();

  void answerQuery(const pb::role::onQuery& reply);
  void showCreation();
  void createHero(const std::string& nick, int hero);
  void loginHero(int role_id);

  void endLogin();
  void enterGame();

  CenterServer center_;
  AccountLogin account_;
  std::optional<ServerEntry> chosen_;
  ServerEntry connected_;         // may answer so late that the player has chosen another one
  std::optional<int> createdOn_;  // the server that was asked for a new hero, until he has entered the game
  Weak<LoginScreen> screen_;
  Weak<ServerListPane> list_;
  Weak<CreateHeroPane> creation_;
};
