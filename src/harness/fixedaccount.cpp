#include "harness/fixedaccount.h"

#include "config/build.h"
#include "config/status.h"
#include "isolated/center.h"
#include "isolated/confmanager.h"
#include "isolated/web.h"
#include "modules/juese/juese_s.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "native/connection.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"

namespace {

constexpr int kDefaultPort = 6000;

// The local server takes whatever ports are free, so without the setting the center server's choice counts.
ServerEntry developerServer(const nlohmann::json& param) {
  const std::string& address = app->dev_server;
  if (address.empty()) {
    const auto recommended = readServers(param, "serverList");
    return recommended.empty() ? ServerEntry() : recommended.front();
  }
  const std::size_t colon = address.find(':');
  return {.server_ip = address.substr(0, colon),
          .server_port = colon == std::string::npos ? kDefaultPort : std::stoi(address.substr(colon + 1))};
}

// The player's snapshot, which answers the login, opens the main screen.
void onDebugHttpComplete(int status, const std::string& body) {
  resourceProxy->LoadResourceByModule("tongyong");
  const auto reply = readCenterReply(status, body);
  if (!reply || reply->retCode != status::WEB_SUCCESS) return vellog("the fixed account was not admitted");
  if (reply->method != "CCenterServer.OnLogin") return;

  const ServerEntry server = developerServer(reply->param);
  const auto enter = [token = ConfManager::text(reply->param, "token")](bool open) {
    if (!open) return vellog("the developers' game server was not reached");
    accountModel->SetIsFirstPlayer(false);
    roleService->Login(token);
  };
  connection->initNetwork(server.server_ip, server.server_port, enter);
}

}  // namespace

void fixedAccount() {
  sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  httpPost(accountModel->GAMEIP, onDebugHttpComplete,
           {{"act", "login"}, {"account", app->dev_account}, {"password", app->dev_password}});
}
