/*
 * Brings the player from the login screen into an account, trying the store's account first, then
 * that of a related game, then a dialog. The dialogs replace one another on screen_. A password or
 * session first goes through authorize, which keeps the new session and then logs in by name
 * alone. Successful logins end in entered_. The account name lies in userDefault and the session
 * in protectedStore, and several steps pass the name on through that storage, so it has to be
 * written before the request starts.
 */
#include "modules/zhanghao/accountlogin.h"

#include "config/build.h"
#include "engine/random.h"
#include "enginewrap/userdefault.h"
#include "isolated/callplatform.h"
#include "isolated/phone.h"
#include "isolated/serverjson.h"
#include "modules/zhanghao/interface/guestbuttons.h"
#include "modules/zhanghao/interface/warning.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/lhelper.h"
#include "proxy/uimanager.h"
#include "sdk/channels.h"

static constexpr const char* kAccount = "accountname";
// Holds the name while its registration is under way; createAccount moves it to kAccount on
// success.
static constexpr const char* kNewAccount = "regist_accountname";
static constexpr const char* kSession = "session";

// Earlier versions kept it among the settings, where everybody could read it.
static std::string keptSession() {
  // Moves an old session over on the first read and removes the open copy, so later reads find it
  // in the protected store.
  if (const std::string open = userDefault->GetStringForKey(kSession); !open.empty()) {
    protectedStore->SetStringForKey(kSession, open);
    userDefault->Remove(kSession);
  }
  return protectedStore->GetStringForKey(kSession);
}

static void keepSession(const nlohmann::json& param) {
  const std::string session = serverjson::text(param, "token");
  // An answer without a token leaves the kept session as it was.
  if (!session.empty()) protectedStore->SetStringForKey(kSession, session);
}

// The name of a new account for somebody who doesn't want to choose one.
static std::string newGuest() {
  std::string name = "guest";
  // The 31 characters leave out i, l, o, 0 and 1, which are easily confused when written down.
  // With the prefix the name has 14 characters, within the 15 that the guest dialog allows.
  for (int i = 0; i < 9; ++i) name += "abcdefghjkmnpqrstuvwxyz23456789"[(*chance)(0, 30)];
  return name;
}

// Sets name and number together, because requests send the number.
static void usePlatform(const std::string& platform) {
  accountModel->platform = platform;
  accountModel->platformNum = platformNumber(platform);
}

void AccountLogin::begin(const Weak<LoginScreen>& screen) {
  // Kept so that the retry button can start again on the same screen.
  screen_ = screen;
  // Tried in this order; each of the first two returns true once it has sent a request, and that
  // keeps the dialog away.
  if (!enterStoreAccount() && !enterRelatedAccount()) askAccount();
}

// A login at the store or in the related game shows no dialog. When it fails, this button starts it again.
void AccountLogin::offerRetry() {
  const auto again = textButtonRow({{.text = say("登录"),
                                     .skin = "textButton10",
                                     .width = 190,
                                     .height = 60,
                                     .fontSize = 24,
                                     .callback = [this](int) { begin(screen_); }}});
  align(*again);
  screen_->show(again);
}

bool AccountLogin::enterStoreAccount() {
  const auto user = callPlatform->getUserInfo();
  if (!user) return false;
  usePlatform(user->accounttype);
  // A number given by the store overrides the one derived from the platform's name.
  if (user->platformNum) accountModel->platformNum = *user->platformNum;
  login(user->accountid, "", [this] { offerRetry(); });
  return true;
}

// The maker's related game leaves {"account": ..., "level": ...} on the phone.
bool AccountLogin::enterRelatedAccount() {
  if (app->platform != "ios_zh") return false;
  const std::string left = phone->callStaticMethod("powerHelp", "getStorageInfo").value_or("");
  // Parsing without exceptions: missing or broken text yields no account, and the login goes on to
  // the dialog.
  const auto record = nlohmann::json::parse(left, nullptr, false);
  const std::string account = serverjson::text(record, "account");
  if (account.empty()) return false;
  // A record without a level counts as level 1.
  earlierLevel_ = serverjson::number(record, "level").value_or(1);
  usePlatform(app->sdk_platform);
  center_.ask(
      act::directRegist,
      {{"account", account},
       {"level", std::to_string(*earlierLevel_)},
       {"platform", std::to_string(accountModel->platformNum)}},
      [this, account](const auto& param) { entered_(account, param); }, [this] { offerRetry(); });
  return true;
}

void AccountLogin::askAccount() {
  // Guests are asked for where the platform isn't iOS and needs no password. Elsewhere a kept
  // session decides between a single button and the password dialog.
  if (app->sdk_platform != "PLATFORM_IOS" && !callPlatform->needPassword()) return askGuest();
  usePlatform(app->sdk_platform);
  if (keptSession().empty()) {
    askPassword();
  } else {
    askSession();
  }
}

void AccountLogin::askGuest() {
  const std::string kept = userDefault->GetStringForKey(kAccount);
  // A name is made up when none is kept. It appears as the hint of the empty box, and leaving the
  // box empty accepts it.
  const std::string guest = kept.empty() ? newGuest() : "";
  const auto enter = [this, guest](const auto& texts) {
    const std::string& account = texts[0].empty() ? guest : texts[0];
    // Happens when the player clears a kept name, as there is no made-up one to fall back on.
    if (account.empty()) return warn(say("用户名或密码不为空"));
    const bool kept = userDefault->SetStringForKey(kAccount, account);
    // Copies name and password, because the question below may be answered after the texts are
    // gone.
    const auto next = [this, account, password = texts[1]] { login(account, password); };
    // The question comes up just for a made-up name that couldn't be saved; a name typed in is
    // known to the player.
    if (kept || !texts[0].empty()) return next();
    // A name that was made up is the only way back to the hero.
    lhelper::ask({.str = say("这台设备无法保存您的账号。\n请记下它，下次用它登录：\n%s", account),
                  .func2 = next,
                  .noclose = true});
  };
  const auto pane = newLoginDialog(
      {.layout = "account_login",
       .longest = 15,
       .boxes = {{.element = "zhanghao", .hint = kept.empty() ? guest : say("账号"), .text = kept},
                 {.element = "mima", .hint = say("密码（可不填）"), .secret = true}},
       .answers = {{"loginbtn", enter},
                   {"registerbtn", [this](const auto& texts) { registerGuest(texts); }}}});
  addGuestButtons(*pane);
  screen_->show(pane);
}

void AccountLogin::askSession() {
  const auto pane = newLoginDialog({.layout = "ios_denglu",
                                    .answers = {{"denglu", [this](const auto&) { loginBySession(); }},
                                                {"genghuan", [this](const auto&) { askPassword(); }}}});
  pane->get<Label>("mingzi")->setString(userDefault->GetStringForKey(kAccount));
  screen_->show(pane);
}

void AccountLogin::askPassword() {
  screen_->show(newLoginDialog({.layout = "ios_denglu02",
                                .boxes = {{.element = "namebg", .hint = say("账号")},
                                          {.element = "namebg02", .hint = say("密码"), .secret = true}},
                                .answers = {{"denglu", [this](const auto& texts) { loginByPassword(texts); }},
                                            {"zhuce", [this](const auto&) { askNewAccount(); }}}}));
}

void AccountLogin::askNewAccount() {
  const auto pane =
      newLoginDialog({.layout = "ios_zhuce",
                      .boxes = {{.element = "shuru01", .hint = say("账号")},
                                {.element = "shuru02", .hint = say("密码"), .secret = true},
                                {.element = "shuru03", .hint = say("再次输入密码"), .secret = true}},
                      .answers = {{"zhuce", [this](const auto& texts) { createAccount(texts); }},
                                  {"fanghui", [this](const auto&) { askAccount(); }}}});
  screen_->show(pane);
  pane->get<Button>("zhuce")->rest();  // the button that led here lies at the same place
}

// Ends in entered_ with the name that was sent. The ways without a dialog pass a failed callback
// to offer the retry button.
void AccountLogin::login(const std::string& account, const std::string& password,
                         std::function<void()> failed) {
  center_.ask(
      act::login,
      {{"account", account}, {"password", password}, {"platform", std::to_string(accountModel->platformNum)}},
      [this, account](const auto& param) { entered_(account, param); }, std::move(failed));
}

// Creates the account without logging in; the dialog stays, and the player goes on with its login
// button. The password may be empty.
void AccountLogin::registerGuest(const LoginDialog::Texts& texts) {
  if (texts[0].empty()) return warn(say("用户名或密码不为空"));
  center_.ask(act::regist, {{"platform", "jx"}, {"account", texts[0]}, {"password", texts[1]}},
              [this](const auto&) {
                warn(say("注册成功"));
                screen_->get<Button>("registerbtn")->rest();  // the name is taken now
              });
}

void AccountLogin::loginByPassword(const LoginDialog::Texts& texts) {
  if (texts[0].empty()) return warn(say("账号不能为空"));
  if (texts[1].empty()) return warn(say("密码不能为空"));
  // Stored before the request, since authorize reads the name from there when the answer comes.
  userDefault->SetStringForKey(kAccount, texts[0]);
  // The old session may belong to another account. Removing it now keeps it from being paired with
  // the new name if the request fails.
  protectedStore->Remove(kSession);
  authorize({{"account", texts[0]}, {"password", texts[1]}});
}

void AccountLogin::loginBySession() {
  authorize({{"account", userDefault->GetStringForKey(kAccount)}, {"session", keptSession()}});
}

// The center server then lets this account log in once without a password.
void AccountLogin::authorize(Form act) {
  act["platform"] = std::to_string(accountModel->platformNum);
  center_.ask(act::auth, act, [this](const auto& param) {
    // The fresh session replaces the kept one before the login, so it is there for the next start
    // even if the login fails.
    keepSession(param);
    login(userDefault->GetStringForKey(kAccount));
  });
}

void AccountLogin::createAccount(const LoginDialog::Texts& texts) {
  if (texts[0].empty()) return warn(say("账号不能为空"));
  if (texts[1] != texts[2]) return warn(say("密码不一致"));
  // Set aside under its own key, so a refused registration doesn't overwrite the name of the last
  // account.
  userDefault->SetStringForKey(kNewAccount, texts[0]);
  const Form form{
      {"account", texts[0]}, {"password", texts[1]}, {"platform", std::to_string(accountModel->platformNum)}};
  center_.ask(act::registIos, form, [this](const auto& param) {
    userDefault->SetStringForKey(kAccount, userDefault->GetStringForKey(kNewAccount));
    // Must come before the next two calls: askAccount picks its dialog by the kept session, and
    // loginBySession sends it.
    keepSession(param);
    askAccount();  // for when the login fails
    loginBySession();
  });
}
