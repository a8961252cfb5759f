/*
 * Passes calls on to the store adapter, and keeps the logged-in user and the callback of a login.
 * CallSdkLogin stores the callback before it starts the adapter, which reports back through
 * loginAccepted. Since user_ and done_ live here, the user outlasts the change of adapter in
 * HotReLoadFile.
 */
#include "isolated/callplatform.h"

#include <utility>

#include "isolated/confmanager.h"
#include "isolated/phone.h"
#include "zarn/log.h"

// With no store to ask, the login succeeds at once, so the callback runs before
// CallPlatform::CallSdkLogin returns.
void StoreAdapter::CallSdkLogin() { callPlatform->loginAccepted(); }

bool StoreAdapter::missing(const char* what) {
  vellog("接口没实现", what);
  return false;
}

// makeStore_ is declared before store_, so it is ready when store_ is made from it.
CallPlatform::CallPlatform(MakeStore makeStore, std::unique_ptr<AnalyticsAdapter> analytics)
    : makeStore_(std::move(makeStore)), store_(makeStore_()), analytics_(std::move(analytics)) {}

void CallPlatform::CallSdkLogin(Action done) {
  done_ = std::move(done);
  store_->CallSdkLogin();
}

std::optional<StoreUser> CallPlatform::getUserInfo() const { return IsThirdPlatform ? user_ : std::nullopt; }

void CallPlatform::SetSdkLoginCallback(Action done) {
  if (IsThirdPlatform) done_ = std::move(done);
}

void CallPlatform::SetCenterLogoutCallBack(const Action& logout) {
  if (!IsThirdPlatform) return;
  done_ = nullptr;
  store_->SetCenterLogoutCallBack(logout);
}

void CallPlatform::CallSdkLoginOut() {
  if (IsThirdPlatform) store_->CallSdkLoginOut();
}

void CallPlatform::loginAccepted(std::optional<StoreUser> user) {
  // An accepted login without a user keeps the earlier one.
  if (user) user_ = std::move(user);
  const Action done = done_;  // it may set another
  if (done) done();
}

void CallPlatform::CallGameForum() const {
  // The link of the server's configuration goes before the app's own.
  std::string link = serverjson::text(serverjson::object(confManager->GetConf(), "config"), "bbsurl");
  if (link.empty()) link = app->bbsurl;
  if (phone->platform == Phone::ios)
    phone->callStaticMethod("PlatformSDKManager", "openOurGameForum", {{"urlAdd", link}});
  if (phone->platform == Phone::android) phone->callStaticMethod("GameActivity", "openForumUrl", {link});
}

void CallPlatform::HotReLoadFile(const Action& logout) {
  store_ = makeStore_();
  // The new adapter has not been given a logout callback yet.
  SetCenterLogoutCallBack(logout);
}
