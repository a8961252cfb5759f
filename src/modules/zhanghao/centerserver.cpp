#include "modules/zhanghao/centerserver.h"

#include "config/net.h"
#include "config/status.h"
#include "data/texts.h"
#include "isolated/confmanager.h"
#include "modules/zhanghao/interface/warning.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/loadingproxy.h"
#include "zarn/log.h"
#include "zarn/say.h"

static std::string itsOwnWords(const CenterReply& reply) {
  return say("错误信息:") + ConfManager::text(reply.param, "retMsg");
}

static std::string knownError(const CenterReply& reply) {
  const std::string* text = data::center_error(reply.retCode);
  return text ? say(*text) : say("错误");
}

static std::string closedDoor(const CenterReply&) { return "Error Code : 1"; }

namespace act {
const CenterAct login{CenterAct::account, "login", "OnLogin", itsOwnWords};
const CenterAct directRegist{CenterAct::account, "directRegist", "OnLogin", itsOwnWords};
const CenterAct regist{CenterAct::account, "regist", "", itsOwnWords};
const CenterAct registIos{CenterAct::account, "regist", "OnRegist", knownError};
const CenterAct auth{CenterAct::account, "auth", "OnAuth", knownError};
const CenterAct getServerList{CenterAct::servers, "getServerList", "OnGetServerList", itsOwnWords};
const CenterAct updateLastLoginId{CenterAct::note, "updateLastLoginId", "", itsOwnWords};
const CenterAct getAllowlistAndSafeguard{CenterAct::entry, "getAllowlistAndSafeguard", "", closedDoor};
}  // namespace act

void CenterServer::ask(const CenterAct& act, Form form, Accepted accepted) {
  if (act.kind != CenterAct::note) {
    if (!busy_.insert(act.kind).second) return vellog("locking : watitting response");
    loadingProxy->Create(act.name);
  }
  form["act"] = act.name;
  httpPost(
      accountModel->GAMEIP,
      [this, &act, accepted = std::move(accepted)](int status, const std::string& body) {
        answer(act, status, body, accepted);
      },
      form, HTTP_REQUEST_TIMEOUT);
}

void CenterServer::answer(const CenterAct& act, int status, const std::string& body,
                          const Accepted& accepted) {
  busy_.erase(act.kind);
  if (act.kind != CenterAct::entry) busy_.erase(CenterAct::account);  // any other answer frees it, too
  loadingProxy->Clear(act.name);
  if (act.kind == CenterAct::note || !accountModel->GetIsInLogin()) return;
  const auto reply = readCenterReply(status, body);
  const std::string expected = std::string("CCenterServer.") + act.reply;
  if (!reply) return warn(say("连接不成功"));
  if (reply->retCode != status::WEB_SUCCESS) return warn(act.refusal(*reply));
  if (*act.reply && reply->method != expected) return warn(say("连接不成功"));
  if (accepted) accepted(reply->param);
}
