/*
 * Logs a preset account in with the central server and then with a game server. The chain runs
 * through callbacks: the HTTP reply gives a token, the opened connection sends it on. The game
 * server comes from the setting if there is one, or else from the reply.
 */
#include "harness/fixedaccount.h"

#include <charconv>

#include "config/build.h"
#include "config/status.h"
#include "isolated/center.h"
#include "isolated/serverjson.h"
#include "isolated/web.h"
#include "modules/juese/juese_s.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "native/connection.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "zarn/error.h"

namespace {

constexpr int kDefaultPort = 6000;

std::optional<ServerEntry> configuredServer() {
  const std::string& address = app->dev_server;
  if (address.empty()) return {};
  const std::size_t colon = address.find(':');
  int port = kDefaultPort;
  // The port starts as the default, and a number after the colon replaces it: "host" gives 6000,
  // "host:7000" gives 7000, and "host:" throws.
  if (colon != std::string::npos &&
      std::from_chars(address.data() + colon + 1, address.data() + address.size(), port).ec != std::errc())
    throw zarn::Error("dev_server has no port after its colon");
  return ServerEntry{.server_ip = address.substr(0, colon), .server_port = port};
}

// The local server takes whatever ports are free, so no setting can name it in advance.
ServerEntry recommendedServer(const nlohmann::json& param) {
  // An empty list yields a default entry, so the caller has to connect before it learns that there
  // was no server.
  const auto servers = readServers(param, "serverList");
  return servers.empty() ? ServerEntry() : servers.front();
}

// The player's snapshot, which answers the login, opens the main screen.
void onDebugHttpComplete(const std::optional<ServerEntry>& configured, int status, const std::string& body) {
  resourceProxy->LoadResourceByModule("tongyong");
  const auto reply = readCenterReply(status, body);
  if (!reply || reply->retCode != status::WEB_SUCCESS) return vellog("the fixed account was not admitted");
  if (reply->method != "CCenterServer.OnLogin") return;

  const ServerEntry server = configured.value_or(recommendedServer(reply->param));
  // The token is taken out of the reply here, because the reply ends with this function while the
  // callback may still be waiting.
  const auto enter = [token = serverjson::text(reply->param, "token")](bool open) {
    if (!open) return vellog("the developers' game server was not reached");
    accountModel->SetIsFirstPlayer(false);
    roleService->Login(token);
  };
  connection->initNetwork(server.server_ip, server.server_port, enter);
}

}  // namespace

void fixedAccount() {
  sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  // The setting is read before the request goes out, so a malformed port throws here and not in
  // the callback.
  httpPost(accountModel->GAMEIP, std::bind_front(onDebugHttpComplete, configuredServer()),
           {{"act", "login"}, {"account", app->dev_account}, {"password", app->dev_password}});
}
