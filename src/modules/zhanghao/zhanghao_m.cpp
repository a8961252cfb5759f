/*
 * Reads the center server's replies into server lists and keeps the state of the current account.
 */
#include "modules/zhanghao/zhanghao_m.h"

#include "isolated/confmanager.h"

using Json = nlohmann::json;

std::vector<ServerEntry> readServers(const Json& param, const char* list) {
  std::vector<ServerEntry> servers;
  // A missing list counts as an empty one. Within a record, a missing id or port becomes 0.
  for (const Json& record : param.value(list, Json::array())) {
    if (!record.is_object()) continue;
    servers.push_back({.server_id = serverjson::number(record, "server_id").value_or(0),
                       .server_title = serverjson::anyText(record, "server_title"),
                       .server_ip = serverjson::anyText(record, "server_ip"),
                       .server_port = serverjson::number(record, "server_port").value_or(0),
                       .flow = serverjson::anyText(record, "flow")});
  }
  return servers;
}

AccountModel::AccountModel() : GAMEIP(confManager->Get_Center_server_Url()) {}

// Leaves `servers` alone; LoginController::showServerList() fills it from a request of its own.
void AccountModel::setLoginData(const Json& param) {
  token = serverjson::text(param, "token");
  recommended = readServers(param, "serverList");
  entered = readServers(param, "loginedList");
}

void AccountModel::clear() {
  Accountid.clear();
  token.clear();
  servers.clear();
  recommended.clear();
  entered.clear();
  heroes.clear();
  current_ = {};
  // A cleared model counts as being on the way into the game, which also stops the guard of
  // ReloginController.
  inLogin_ = first_ = true;
}
