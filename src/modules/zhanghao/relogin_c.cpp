/*
 * Shows why a game has ended and opens the login again. suspend() puts up the dialog, whose button
 * calls AccountService::ReLoginHandler(), and that leads to relogin(). With a login at the store,
 * waiting_ counts down the two conditions, the new scene and the store's login, and whichever
 * comes last calls openLogin().
 */
#include "modules/zhanghao/relogin_c.h"

#include "enginewrap/display.h"
#include "isolated/callplatform.h"
#include "isolated/widgets.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "modules/zhujiemian/shared/mainscene.h"
#include "proxy/sceneproxy.h"
#include "ui/basepane.h"
#include "ui/dialog.h"

static void showDialog(const AccountSuspended& reason) {
  // The tag marks the dialog within its scene, so repeated calls don't stack a second one on top.
  if (sceneProxy->GetCurrentScene()->getChildByTag(TAG_NET_SUSPEND)) return;
  const auto dialog =
      Dialog::create({.content = reason.why, .func = [](int) { accountService->ReLoginHandler(); }});
  dialog->HideClose();
  dialog->setTag(TAG_NET_SUSPEND);
  addWindow(dialog, reason.z);
}

static void showLogin() { notify(Event::EVENT_ACCOUNT_SHOW, {.net = "NETCLOSE"}); }

// The loading picture with a button that starts the login at the store.
static std::shared_ptr<Node> showStoreScreen(const std::function<void()>& done) {
  loadLauncherSheets();
  auto screen = Node::create();
  screen->addChild(newLoadingPicture());
  const auto login = newButton("login", say("登录"), [done] { callPlatform->CallSdkLogin(done); });
  login->setPosition(display::center());
  screen->addChild(login, 100);
  sceneProxy->GetCurrentScene()->addChild(screen);
  return screen;
}

ReloginController::ReloginController() : BaseController("reloginController") {
  on(Event::EVENT_ACCOUNT_SUSPENDED, [this](const auto& reason) { suspend(reason); });
  on(Event::EVENT_ACCOUNT_RELOGIN, [this] { relogin(); });
  on(Event::EVENT_ACCOUNT_STORE_LOGOUT, [this] { followStoreLogout(); });
}

void ReloginController::suspend(const AccountSuspended& reason) {
  // A running guard means that a reason is already being shown; later ones are dropped.
  if (guard_) return;
  showDialog(reason);
  const auto guard = [this, reason](double) {
    // AccountModel::clear() sets this flag, so the guard ends by itself once the player has agreed
    // to log in again. Until then it looks every 0.3 seconds whether the scene still has the
    // dialog.
    if (accountModel->GetIsInLogin()) return timers->cancel(std::exchange(guard_, 0));
    showDialog(reason);
  };
  guard_ = timers->every(0.3, guard, Timers::Runs::always);
}

void ReloginController::relogin() {
  openMainScene([this] {
    if (!callPlatform->IsThirdPlatform) return showLogin();
    // Set before sceneReady(), which would take a leftover forOne for a finished store login and
    // skip the store screen.
    waiting_ = Waiting::forBoth;
    callPlatform->CallSdkLoginOut();
    sceneReady();
  });
}

void ReloginController::followStoreLogout() {
  waiting_ = Waiting::forBoth;
  storeScreen_ = nullptr;
  // The store may report its login before the scene has changed. storeLoginDone() then goes from
  // forBoth to forOne, and sceneReady() opens the login without showing the store screen.
  callPlatform->SetSdkLoginCallback([this] { storeLoginDone(); });
  openMainScene([this] { sceneReady(); });
}

void ReloginController::storeLoginDone() {
  if (waiting_ == Waiting::forBoth) {
    waiting_ = Waiting::forOne;
  } else if (waiting_ == Waiting::forOne) {
    openLogin();
  }
}

void ReloginController::sceneReady() {
  if (waiting_ == Waiting::forOne) return openLogin();
  storeScreen_ = showStoreScreen([this] { storeLoginDone(); });
  waiting_ = Waiting::forOne;
}

void ReloginController::openLogin() {
  // From here on a further report from the store matches neither branch of storeLoginDone() and is
  // ignored.
  waiting_ = Waiting::forNothing;
  if (storeScreen_) storeScreen_->removeFromParent();
  showLogin();
}
