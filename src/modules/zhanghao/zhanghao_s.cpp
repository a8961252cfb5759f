#include "modules/zhanghao/zhanghao_s.h"

#include "config/events.h"
#include "enginewrap/display.h"
#include "isolated/callplatform.h"
#include "isolated/widgets.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhujiemian/mainscene.h"
#include "native/connection.h"
#include "proxy/sceneproxy.h"
#include "ui/dialog.h"
#include "zarn/log.h"

void AccountService::ReConnect() {
  vellog("net stop ReConnect");
  if (accountModel->GetIsInLogin()) return;
  connection->disconnect();
  ShowSuspended(say("网络中断，请重试"), ZORDER_MUM_LOADING);
}

void AccountService::ShowSuspended(const std::string& why, int z) {
  if (guard_) return;
  showDialog(why, z);
  const auto guard = [this, why, z](double) {
    if (accountModel->GetIsInLogin()) return timers->cancel(std::exchange(guard_, 0));
    showDialog(why, z);  // again, when it has gone with its scene
  };
  guard_ = timers->every(0.3, guard, Timers::Runs::always);
}

void AccountService::showDialog(const std::string& why, int z) {
  const auto scene = sceneProxy->GetCurrentScene();
  if (scene->getChildByTag(TAG_NET_SUSPEND)) return;
  const auto dialog = Dialog::create({.content = why, .func = [this](int) { ReLoginHandler(); }});
  dialog->HideClose();
  scene->addChild(dialog, z, TAG_NET_SUSPEND);
}

// The end of the connection is told on a later frame, when nobody is in the game any more.
void AccountService::leaveGame() {
  appFacade->notifyEveryObserver(zarn::Notification(Event::EVENT_GLOBAL_SYSTEM_SUSPEND.name));
  connection->disconnect();
  appFacade->clearModels();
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

void AccountService::ReLoginHandler() {
  leaveGame();
  openMainScene([this] {
    if (!callPlatform->IsThirdPlatform) return showLogin();
    storeLogin_ = none;
    callPlatform->CallSdkLoginOut();
    sceneReady();
  });
}

void AccountService::ThirdPlatformLoginOut() {
  storeLogin_ = none;
  storeScreen_ = nullptr;
  callPlatform->SetSdkLoginCallback([this] { storeLoginDone(); });
  leaveGame();
  openMainScene([this] { sceneReady(); });
}

void AccountService::storeLoginDone() {
  if (storeLogin_ == none) {
    storeLogin_ = half;
  } else if (storeLogin_ == half) {
    openLogin();
  }
}

void AccountService::sceneReady() {
  if (storeLogin_ == half) return openLogin();
  storeScreen_ = showStoreScreen([this] { storeLoginDone(); });
  storeLogin_ = half;
}

void AccountService::openLogin() {
  storeLogin_ = complete;
  if (storeScreen_) storeScreen_->removeFromParent();
  showLogin();
}
