#pragma once

#include <functional>
#include <string>

#include "modules/zhanghao/centerserver.h"
#include "modules/zhanghao/interface/logindialog.h"
#include "modules/zhanghao/interface/zhanghaopane.h"

// How the player gets into an account: that of the store, that of the related game, or one of the game's own,
// by its name and password or by the session of the last time.
class AccountRoad {
 public:
  using Entered = std::function<void(const std::string& account, const nlohmann::json& param)>;

  AccountRoad(CenterServer& center, Entered entered) : center_(center), entered_(std::move(entered)) {}

  void begin(LoginScreen& screen);
  void askAccount(LoginScreen& screen);  // of the game's own

  // The player's level in the related game, 0 for everybody else.
  int earlierLevel() const { return earlierLevel_; }

 private:
  void askGuest(LoginScreen& screen);
  void askSession(LoginScreen& screen);
  void askPassword(LoginScreen& screen);
  void askNewAccount(LoginScreen& screen);

  bool enterStoreAccount();
  bool enterRelatedAccount();
  void login(const std::string& account, const std::string& password = {});
  void registerGuest(const LoginDialog::Texts& texts);
  void loginByPassword(const LoginDialog::Texts& texts);
  void loginBySession();
  void authorize(Form act);
  void createAccount(LoginScreen& screen, const LoginDialog::Texts& texts);

  CenterServer& center_;
  Entered entered_;
  int earlierLevel_ = 0;
};
