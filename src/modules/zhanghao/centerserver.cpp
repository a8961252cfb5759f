/*
 * Sends the acts of the login to the center server and sorts the answers. ask() locks the kind of
 * an act, unless it is a note, posts the form and leaves a callback that unlocks the kind, reads
 * the reply and passes its param to `accepted`, or warns the player and calls `failed`. The table
 * of acts holds the method that a reply must name and the words for a refusal. After forget() the
 * answers still to come count for nothing.
 */
#include "modules/zhanghao/centerserver.h"

#include "config/net.h"
#include "config/status.h"
#include "data/texts.h"
#include "isolated/serverjson.h"
#include "modules/zhanghao/interface/warning.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/loadingproxy.h"
#include "util/descmanager.h"
#include "zarn/log.h"
#include "zarn/say.h"

static std::string itsOwnWords(const CenterReply& reply) {
  return say("错误信息:") + serverjson::text(reply.param, "retMsg");
}

static std::string knownError(const CenterReply& reply) {
  const std::string* text = data::center_error(reply.retCode);
  return text ? sayFromTable(*text) : say("错误");
}

static std::string closedDoor(const CenterReply&) { return "Error Code : 1"; }

namespace act {
const CenterAct login{CenterAct::account, "login", "OnLogin", itsOwnWords};
const CenterAct directRegist{CenterAct::account, "directRegist", "OnLogin", itsOwnWords};
const CenterAct regist{CenterAct::account, "regist", "", itsOwnWords};
// The same act goes out as for regist, but the reply must name OnRegist, and a refusal is looked
// up by its code.
const CenterAct registIos{CenterAct::account, "regist", "OnRegist", knownError};
const CenterAct auth{CenterAct::account, "auth", "OnAuth", knownError};
const CenterAct getServerList{CenterAct::servers, "getServerList", "OnGetServerList", itsOwnWords};
const CenterAct updateLastLoginId{CenterAct::note, "updateLastLoginId", "", itsOwnWords};
const CenterAct getAllowlistAndSafeguard{CenterAct::entry, "getAllowlistAndSafeguard", "", closedDoor};
}  // namespace act

// What the player is told when an answer is missing, a refusal or unexpected. Nothing for a good one.
static std::optional<std::string> complaint(const CenterAct& act, const std::optional<CenterReply>& reply,
                                            bool empty) {
  // A missing reply has to be dealt with first, as the checks below read it. With WEB_SUCCESS and
  // the method "CCenterServer.OnAuth" a reply is good for auth, but for login, which wants
  // OnLogin, it counts as a failed connection.
  if (!reply) return empty && &act == &act::auth ? say("登陆无数据") : say("连接不成功");
  if (reply->retCode != status::WEB_SUCCESS) return act.refusal(*reply);
  if (*act.reply && reply->method != std::string("CCenterServer.") + act.reply) return say("连接不成功");
  return std::nullopt;
}

void CenterServer::ask(const CenterAct& act, Form form, Accepted accepted, std::function<void()> failed) {
  if (act.kind != CenterAct::note) {
    if (!busy_.insert(act.kind).second) return vellog("locking : watitting response");
    loadingProxy->Create(act.name);
  }
  // The act is held by reference until the answer comes and complaint() compares its address, so
  // pass one of the constants above, not a copy.
  const auto answer = [this, &act, round = round_, accepted = std::move(accepted),
                       failed = std::move(failed)](int status, const std::string& body) {
    // This has to stand before release(): an answer from before forget() would otherwise unlock a
    // kind that a newer act has locked since.
    if (round != round_) return;
    release(act);
    if (act.kind == CenterAct::note || !accountModel->GetIsInLogin()) return;
    const auto reply = readCenterReply(status, body);
    if (const auto text = complaint(act, reply, body.empty())) {
      warn(*text);
      if (failed) failed();
    } else if (accepted) {
      accepted(reply->param);
    }
  };
  form["act"] = act.name;
  httpPost(accountModel->GAMEIP, answer, form, HTTP_REQUEST_TIMEOUT);
}

void CenterServer::forget() {
  ++round_;
  busy_.clear();
}

void CenterServer::release(const CenterAct& act) {
  busy_.erase(act.kind);
  // The answer to any act but an entry ends the wait for the account, too.
  if (act.kind != CenterAct::entry) busy_.erase(CenterAct::account);
  loadingProxy->Clear(act.name);
}
