/*
 * Sends the plunder requests and passes the replies on to the model and, as events, to the
 * controllers. The constructor registers the replies that may come at any time; match() and
 * revenge() also hand over a handler for their own answer. Requests that the player waits for open
 * a watch under a key, and the handler of the matching reply closes it. A new request of that kind
 * needs both halves, or its watch outlasts the answer.
 */
#include "modules/lueduo/lueduo_s.h"

#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

namespace {

// Each key pairs one Listen() with one NoListen(), so the three waits can overlap without closing
// one another.
enum WatchKey { kInfoWatch = 1, kMatchWatch, kRevengeWatch };

}  // namespace

PlunderService::PlunderService() {
  accept<pb::plunder::onGetInfo>([this](const auto& reply) {
    // The reply to refresh() comes through here too, although refresh() opens no watch.
    serviceProxy->NoListen(*this, kInfoWatch);
    plunderModel->initPlunderInfo(reply);
    notify(Event::EVENT_PLUNDER_ON_GETINFO);
  });
  accept<pb::plunder::OnGetPlunderToken>([](const auto& reply) {
    // A reply without the field leaves the old count, but the event is still sent, so listeners
    // must read the number from the model.
    if (reply.has_plunder_token()) plunderModel->SetPlunderTokenNum(reply.plunder_token());
    notify(Event::EVENT_PLUNDER_ON_TOKEN);
  });
  // Only the watch and the cooldown are dealt with here. The rival himself travels in
  // EVENT_PLUNDER_ON_MATCH, which is sent by the handler given in match().
  accept<pb::plunder::onMatch>([this](const auto&) {
    serviceProxy->NoListen(*this, kMatchWatch);
    plunderModel->SetPlunderCD(0);  // over, or ended with diamonds
    notify(Event::EVENT_CDTIME_COOLPLUNDER);
  });
  accept<pb::plunder::onRevenge>([this](const auto&) { serviceProxy->NoListen(*this, kRevengeWatch); });
  accept<pb::plunder::onOver>([](const auto& reply) { notify(Event::EVENT_PLUNDER_ON_OVER, reply); });
  accept<pb::plunder::Notify>([](const auto& report) { notify(Event::EVENT_PLUNDER_ON_NOTIFY, report); });
  accept<pb::plunder::onCancelProtected, pb::plunder::onPlundering>();
}

void PlunderService::getInfo() {
  request(pb::plunder::getInfo());
  serviceProxy->Listen(*this, kInfoWatch);
}

void PlunderService::refresh() {
  request(pb::plunder::getInfo());
  reqGetPlunderToken();
}

// An empty `account` is left out of the message, so the server picks the rival.
void PlunderService::match(bool isFirst, const std::string& account, const std::function<void()>& failed) {
  pb::plunder::match message;
  message.set_is_first(isFirst ? 1 : 0);
  if (!account.empty()) message.set_account(account);
  // A lost reply was that to a paid search. A first one shows the rival whom the server has already.
  if (router->orders.unanswered<pb::plunder::match>() && !router->orders.find(message))
    message.set_is_first(1);
  requestStart<pb::plunder::onMatch>(message,
                                     [](const auto& reply) { notify(Event::EVENT_PLUNDER_ON_MATCH, reply); });
  // `failed` is tied to this watch, so the caller can undo its searching state when no rival
  // comes.
  serviceProxy->Listen(*this, kMatchWatch, watchFor(failed));
}

// `begin` receives the reply itself; no event is sent for it. The watch gets an empty callback, as
// the caller has nothing to undo.
void PlunderService::revenge(int rival_id, const std::function<void(const pb::plunder::onRevenge&)>& begin) {
  pb::plunder::revenge message;
  message.set_rival_id(rival_id);
  requestStart(message, begin);
  serviceProxy->Listen(*this, kRevengeWatch, watchFor({}));
}

void PlunderService::leaveMatch() {
  requestStart<pb::plunder::leaveMatch>(pb::plunder::leaveMatch(), [](const auto&) {});
}

void PlunderService::begin(std::optional<int> mail_index) {
  pb::plunder::begin message;
  // Tests whether there is an index, not its value, so the report at place 0 can be answered too.
  // Without one the revenge fields stay unset.
  if (mail_index) {
    message.set_is_revenge(1);
    message.set_mail_index(*mail_index);
  }
  request(message);
}

void PlunderService::deleteMonster(int trap) {
  pb::plunder::deleteMonster message;
  message.set_monster_id(trap);
  request(message);
}

void PlunderService::UseMagic(int id) {
  pb::plunder::UseMagic message;
  message.set_id(id);
  request(message);
}

// Nothing is asked when its reply gets lost: the next raid may have begun, and getInfo() would end that.
void PlunderService::over(const pb::plunder::over& outcome) { requestInTurn<pb::plunder::onOver>(outcome); }
