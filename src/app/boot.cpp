#include "app/boot.h"

#include "config/build.h"
#include "config/events.h"
#include "data/tables.h"
#include "engine/log.h"
#include "harness/apptest.h"
#include "message/heartbeat.h"
#include "native/connection.h"
#include "proxy/services.h"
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

  // Models and services. Each may use those above it.
  game.make<Heartbeat>();

  pbc->register_all();

  // Controllers. Those that listen to the same event hear of it in this order.
  if (app->env == APP_DEVELOP) game.make<AppTest>();

  startup();
}
