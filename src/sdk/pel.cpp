/*
 * Connects the game to the store through static methods of the Android app. A login goes from
 * CallSdkLogin to the store, back as text to finishLogin, and on to the center server, whose
 * verdict either reports the user to callPlatform or starts the whole round again after a pause.
 * `retry_` and `pause_` carry that loop from one round to the next.
 */
#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/weak.h"
#include "isolated/callplatform.h"
#include "isolated/phone.h"
#include "sdk/adapters.h"
#include "sdk/storelogin.h"
#include "zarn/log.h"

namespace {

constexpr const char* kApp = "BvlKorrin";  // the class of the Android app that talks to the store
constexpr double kLongestPause = 60;       // seconds before the store is asked again

void log(const std::string& text) { phone->callStaticMethod(kApp, "my_log", {text}); }

}  // namespace

void PelStore::CallSdkLogin() {
  // A login begun by hand replaces the one that is waiting; otherwise the timer would start
  // another on top of it. The exchange also clears the handle, so it isn't cancelled twice.
  timers->cancel(std::exchange(retry_, 0));
  callPlatform->IsThirdPlatform = true;
  const Phone::Function result = whileAlive(this, [this](const std::string& text) { finishLogin(text); });
  if (!phone->callStaticMethod(kApp, "my_login", {result})) log("初始化异常,请重启");
}

void PelStore::finishLogin(const std::string& text) {
  const auto login = StoreLogin::read(text, StoreLogin::everything);
  // A text without an account ends the attempt here, with no retry.
  if (!login) return;
  StoreUser user{login->account, app->sdk_platform};
  // "()I" is the JNI signature of a method that takes nothing and returns an int. The number
  // arrives as text, and without one platformNum keeps its initial value.
  if (const auto number = phone->callStaticMethod(kApp, "my_platform_num", {}, "()I"))
    user.platformNum = std::atoi(number->c_str());
  const auto judged = [this, user](bool accepted, int reason) {
    // When two logins overlap, each gets a verdict; cancelling here leaves at most one retry
    // waiting.
    timers->cancel(std::exchange(retry_, 0));
    if (accepted) {
      pause_ = 1;
      return callPlatform->loginAccepted(user);
    }
    log("验证错误" + std::to_string(reason));
    retry_ = timers->once(pause_, whileAlive(this, [this] { CallSdkLogin(); }));
    // Doubled after the timer is set, so refusals in a row wait 1, 2, 4, 8, 16, 32 and then 60
    // seconds each time. An acceptance goes back to 1.
    pause_ = std::min(2 * pause_, kLongestPause);
  };
  verifyStoreLogin({{"act", "authQK"}, {"accountid", login->account}, {"sessionid", login->session}},
                   "CCenterServer.OnAuthQK", whileAlive(this, judged));
}

void PelStore::SetCenterLogoutCallBack(const std::function<void()>& logout) {
  const Phone::Function relay = whileAlive(this, [logout](const std::string&) { logout(); });
  phone->callStaticMethod(kApp, "my_logout", {relay});
}

void PelStore::InitUserInfo(const StorePlayer& player) {
  const nlohmann::json record = {
      {"campId", "3"},
      {"factionName", ""},
      {"ingot", player.gold},
      {"playerId", player.id},
      {"vipLevel", player.vip},
      {"serverName", player.serverName},
      {"playerLevel", player.level},
      {"serverId", player.serverId},
      {"playerName", player.nick.empty() ? player.id : player.nick},
  };
  // With `replace`, a name that holds broken UTF-8 gets replacement characters; the default
  // handler would throw.
  phone->callStaticMethod(kApp, "my_outInGame",
                          {record.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace)});
}

bool PelStore::purchase(const StorePurchase& request) {
  // The app needs all three, so without them the payment fails before the store opens.
  if (request.inform_call_url.empty() || request.order_id.empty() || request.cost.empty()) return false;
  // The store and the game server settle the payment between them.
  const Phone::Function result = [](const std::string&) { vellog("the store has ended a payment"); };
  return phone
      ->callStaticMethod(kApp, "my_pay",
                         {result, request.order_id, request.inform_call_url, request.cost,
                          request.desc.empty() ? "充值" : request.desc})
      .has_value();
}

bool PelStore::query(const StoreQuery& request) {
  if (request.order_id.empty()) return false;
  const Phone::Function result = [request](const std::string& state) {
    if (state.empty()) return;
    vellog("query:", state);
    // The state is a number as text: "2" calls back with 2, and a text that doesn't start with a
    // number gives 0.
    if (request.callback) request.callback(std::atoi(state.c_str()), request.order_id);
  };
  return phone->callStaticMethod(kApp, "my_query", {result, request.order_id}).has_value();
}
