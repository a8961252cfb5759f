#pragma once

#include <functional>
#include <optional>
#include <string>

#include "modules/zhanghao/centerserver.h"
#include "modules/zhanghao/interface/logindialog.h"
#include "modules/zhanghao/interface/zhanghaopane.h"

// How the player gets into an account: that of the store, that of the related game, or one of the game's own,
// by its name and password or by the session of the last time.
class AccountLogin {
 public:
  using Entered = std::function<void(const std::string& account, const nlohmann::json& param)>;

  AccountLogin(CenterServer& center, Entered entered) : center_(center), entered_(std::move(entered)) {}

  void begin(const Weak<LoginScreen>& screen);
  void askAccount();  // of the game's own

  // The level in the related game, of a player who comes from there.
  std::optional<int> earlierLevel() const { return earlierLevel_; }

 private:
  void askGuest();
  void askSession();
  void askPassword();
  void askNewAccount();

  bool enterStoreAccount();
  bool enterRelatedAccount();
  void offerRetry();
  void login(const std::string& account, const std::string& password = {},
             std::function<void()> failed = nullptr);
  void registerGuest(const LoginDialog::Texts& texts);
  void loginByPassword(const LoginDialog::Texts& texts);
  void loginBySession();
  void authorize(Form act);
  void createAccount(const LoginDialog::Texts& texts);

  CenterServer& center_;
  Entered entered_;
  Weak<LoginScreen> screen_;
  std::optional<int> earlierLevel_;
};
