#include "modules/zhanghao/zhanghao_m.h"

#include <nlohmann/json.hpp>
#include <utility>

#include "isolated/confmanager.h"
#include "zarn/format.h"

using Json = nlohmann::json;

static std::string textIn(const Json& param, const char* field) {
  const auto found = param.find(field);
  if (found == param.end() || found->is_structured() || found->is_null()) return "";
  return found->is_string() ? found->get<std::string>() : found->dump();
}

std::optional<int> numberIn(const Json& param, const char* field) {
  const auto number = zarn::Arg(textIn(param, field)).whole();
  return number && std::in_range<int>(*number) ? std::optional<int>(*number) : std::nullopt;
}

std::vector<ServerEntry> readServers(const Json& param, const char* list) {
  std::vector<ServerEntry> servers;
  for (const Json& record : param.value(list, Json::array())) {
    if (!record.is_object()) continue;
    servers.push_back({.server_id = numberIn(record, "server_id").value_or(0),
                       .server_title = textIn(record, "server_title"),
                       .server_ip = textIn(record, "server_ip"),
                       .server_port = numberIn(record, "server_port").value_or(0),
                       .flow = textIn(record, "flow")});
  }
  return servers;
}

AccountModel::AccountModel() : GAMEIP(confManager->Get_Center_server_Url()) {}

void AccountModel::setLoginData(const Json& param) {
  token = ConfManager::text(param, "token");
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
  inLogin_ = first_ = true;
}
