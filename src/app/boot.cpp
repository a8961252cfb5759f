/*
 * Builds the game's long-lived objects under one owner, ties them together and then announces the
 * start. `boot` creates data and helpers first, then the router with its connection, then
 * services, features and callbacks. Lower layers get lambdas, so they reach models and services
 * without including them. The lambdas look up their objects when called, not when they are set.
 */
#include "app/boot.h"

#include <algorithm>
#include <climits>

#include "config/build.h"
#include "config/events.h"
#include "data/tables.h"
#include "engine/input.h"
#include "engine/log.h"
#include "engine/textfont.h"
#include "harness/apptest.h"
#include "isolated/callplatform.h"
#include "isolated/statistics.h"
#include "message/heartbeat.h"
#include "modules/juese/juese_m.h"
#include "modules/xitong/events.h"
#include "modules/xitong/xitong_s.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "native/connection.h"
#include "proxy/serviceproxy.h"
#include "proxy/services.h"
#include "proxy/uimanager.h"
#include "ui/gamequeries.h"
#include "ui/layouts.h"
#include "util/sound.h"
#include "zarn/facade.h"
#include "zarn/say.h"

static void connectRouter() {
  router->waits.isOnline = [] { return connection->isOpen(); };
  // The frame is only a view, so its bytes are copied into a string for the connection.
  router->RequestServer = [](std::string_view frame) { connection->send(std::string(frame)); };
  connection->onReceive = [](std::string_view bytes) { return router->receive(bytes); };
  // The proxy gives up first; whatever `NetOnClose` starts comes after that and is not given up
  // with the old requests.
  connection->onClose = [] {
    serviceProxy->giveUp();
    router->NetOnClose();
  };
}

// Sets the callbacks by which lower layers reach the game.
static void setCallbacks() {
  router->ReConnect = [] { accountService->ReConnect(); };
  gameQueries->commonClose = [] { systemService->CommonClose(); };
  // Amounts are compared as 64-bit numbers and capped before the cast: 3,000,000,000 is reported
  // as 2,147,483,647.
  gameQueries->resource = [](Resource kind) {
    return static_cast<int>(std::min<std::int64_t>(roleModel->GetResource(kind), INT_MAX));
  };
  input->onLeave = [] { notify(Event::EVENT_SYSTEM_LEAVE_SCREEN); };
  uiManager->playerHero = [] { return roleModel->GetCurrentRole().id; };
  statistics->player = [] {
    return Statistics::Player{.serverid = accountModel->GetCurrentServer().server_id,
                              .account = accountModel->Accountid,
                              .platform = accountModel->platformNum,
                              .rolename = roleModel->GetCurrentRole().nick,
                              .roleid = roleModel->GetCurrentRole().id};
  };
}

// The list is included twice, here to declare the functions and in `makeFeatures` to call them in
// the order of the list. It must therefore allow repeated inclusion.
#define FEATURE(make) void make(Owner& game);
#include "modules/features.h"
#undef FEATURE

static void makeFeatures(Owner& game) {
#define FEATURE(make) make(game);
#include "modules/features.h"
#undef FEATURE
}

static void startup() {
  const auto& first = app->env == APP_DEVELOP ? Event::EVENT_TESTING_APP : Event::EVENT_START_APP;
  logLine("the game begins: " + zarn::toText(first.name));
  notify(first);
}

// The font is checked before anything is made. `connectRouter` writes into the router at once, so
// it has to follow the router's creation.
void boot(Owner& game) {
  if (!isShippedFontGood()) throw std::runtime_error("the text font is damaged");
  i18n->load(app->lang);  // again, because an update may have brought new texts
  game.make<data::Tables>();
  game.make<Sound>();
  game.make<GameQueries>();
  game.make<Layouts>();

  game.make<zarn::Facade>();
  game.make<Codec>();
  game.make<Router>();
  connectRouter();
  makeServices(game);

  game.make<Heartbeat>();
  makeFeatures(game);
  setCallbacks();
  pbc->register_all();

  if (app->env == APP_DEVELOP) game.make<AppTest>();
  callPlatform->HotReLoadFile([] { accountService->ThirdPlatformLoginOut(); });

  startup();
}
