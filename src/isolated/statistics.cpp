/*
 * Builds the form of each report and posts it to the data center, whose address is looked up anew
 * each time and so follows the document and the server index.
 */
#include "isolated/statistics.h"

#include "isolated/confmanager.h"
#include "isolated/web.h"

static void send(const Form& report) {
  const std::string url = confManager->Get_Login_Notice_Server();
  if (!url.empty()) httpPost(url, nullptr, report, 1);
}

void Statistics::sendStatistice(int kind) const {
  send({{"m", "clientlog"}, {"device_code", device_}, {"mtype", std::to_string(kind)}});
}

void Statistics::SendFirstFight(int step) const {
  // Until `player` is set, the report carries zeros and empty texts.
  const Player who = player ? player() : Player{};
  send({{"m", "firstfight"},
        {"serverid", std::to_string(who.serverid)},
        {"device_code", device_},
        {"account", who.account},
        {"platform", std::to_string(who.platform)},
        {"rolename", who.rolename},
        {"roleid", std::to_string(who.roleid)},
        {"linkid", std::to_string(step)}});
}
