#include "app/boot.h"

#include <algorithm>
#include <climits>

#include "config/build.h"
#include "config/events.h"
#include "data/tables.h"
#include "engine/log.h"
#include "harness/apptest.h"
#include "harness/example/shop.h"
#include "isolated/callplatform.h"
#include "isolated/statistics.h"
#include "message/heartbeat.h"
#include "modules/juese/juese_m.h"
#include "modules/juese/juese_s.h"
#include "modules/juexing/juexing_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/xitong/xitong_s.h"
#include "modules/zhanghao/player_s.h"
#include "modules/zhanghao/zhanghao_c.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "modules/zhujiemian/guanfu_notice.h"
#include "modules/zhujiemian/zhujiemian_c.h"
#include "native/connection.h"
#include "proxy/services.h"
#include "proxy/uimanager.h"
#include "ui/asks.h"
#include "ui/layouts.h"
#include "util/sound.h"
#include "zarn/facade.h"
#include "zarn/say.h"

static void connectRouter() {
  router->RequestServer = [](std::string_view frame) { connection->send(std::string(frame)); };
  connection->onReceive = [](std::string_view bytes) { router->receive(bytes); };
  connection->onClose = [] { router->NetOnClose(); };
}

// What the layers below ask of the game.
static void answerQuestions() {
  router->ReConnect = [] { accountService->ReConnect(); };
  asks->commonClose = [] { systemService->CommonClose(); };
  asks->resource = [](Resource kind) {
    return static_cast<int>(std::min<std::int64_t>(roleModel->GetResource(kind), INT_MAX));
  };
  uiManager->playerHero = [] { return roleModel->GetCurrentRole().id; };
  statistics->player = [] {
    return Statistics::Player{.serverid = accountModel->GetCurrentServer().server_id,
                              .account = accountModel->Accountid,
                              .platform = accountModel->platformNum,
                              .rolename = roleModel->GetCurrentRole().nick,
                              .roleid = roleModel->GetCurrentRole().id};
  };
}

static void startup() {
  const auto& first = app->env == APP_DEVELOP ? Event::EVENT_TESTING_APP : Event::EVENT_START_APP;
  logLine("the game begins: " + zarn::toText(first.name));
  notify(first);
}

// The boot's order. A feature adds its model, its service and its controller, a line each.
void boot(Owner& game) {
  i18n->load(app->lang);  // again, because an update may have brought new texts
  game.make<data::Tables>();
  game.make<Sound>();
  game.make<Asks>();
  game.make<Layouts>();

  game.make<zarn::Facade>();
  game.make<Codec>();
  game.make<Router>();
  connectRouter();
  makeServices(game);
  if (app->env == APP_DEVELOP) example::makeShop(game);  // first, so it takes no message from a real service

  // Models and services. Each may use those above it.
  game.make<Heartbeat>();
  game.make<RoleModel>();
  game.make<AccountModel>();
  game.make<ManorModel>();
  game.make<PlunderModel>();
  game.make<GiantModel>();
  game.make<RoleService>();
  game.make<ManorService>();
  game.make<AccountService>();
  game.make<PlayerService>();
  game.make<SystemService>();
  game.make<GuanfuNotice>();

  answerQuestions();

  pbc->register_all();

  // Controllers. Those that listen to the same event hear of it in this order.
  game.make<LoginController>();
  game.make<MainGameController>();
  if (app->env == APP_DEVELOP) game.make<AppTest>();
  callPlatform->HotReLoadFile([] { accountService->ThirdPlatformLoginOut(); });

  startup();
}
