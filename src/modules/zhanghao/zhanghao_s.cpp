#include "modules/zhanghao/zhanghao_s.h"

#include "config/events.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "native/connection.h"
#include "zarn/log.h"
#include "zarn/say.h"

// The end of the connection is reported on a later frame, when nobody is in the game any more.
static void leaveGame() {
  appFacade->notifyEveryObserver(zarn::Notification(Event::EVENT_GLOBAL_SYSTEM_SUSPEND.name));
  connection->disconnect();
  appFacade->clearModels();
}

void AccountService::ReConnect() {
  vellog("net stop ReConnect");
  if (accountModel->GetIsInLogin()) return;
  connection->disconnect();
  ShowSuspended(say("网络中断，请重试"), ZORDER_MUM_LOADING);
}

void AccountService::ShowSuspended(const std::string& why, int z) {
  notify(Event::EVENT_ACCOUNT_SUSPENDED, {why, z});
}

void AccountService::ReLoginHandler() {
  leaveGame();
  notify(Event::EVENT_ACCOUNT_RELOGIN);
}

void AccountService::ThirdPlatformLoginOut() {
  leaveGame();
  notify(Event::EVENT_ACCOUNT_STORE_LOGOUT);
}
