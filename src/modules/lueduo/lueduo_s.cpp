#include "modules/lueduo/lueduo_s.h"

#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

namespace {

enum WatchKey { kInfoWatch = 1, kMatchWatch, kRevengeWatch };

}  // namespace

PlunderService::PlunderService() {
  accept<pb::plunder::onGetInfo>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kInfoWatch);
    plunderModel->initPlunderInfo(reply);
    notify(Event::EVENT_PLUNDER_ON_GETINFO);
  });
  accept<pb::plunder::OnGetPlunderToken>([](const auto& reply) {
    if (reply.has_plunder_token()) plunderModel->SetPlunderTokenNum(reply.plunder_token());
    notify(Event::EVENT_PLUNDER_ON_TOKEN);
  });
  accept<pb::plunder::onMatch>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kMatchWatch);
    plunderModel->SetPlunderCD(0);  // over, or ended with diamonds
    notify(Event::EVENT_CDTIME_COOLPLUNDER);
    notify(Event::EVENT_PLUNDER_ON_MATCH, reply);
  });
  accept<pb::plunder::onRevenge>([this](const auto& reply) {
    if (router->orders.unanswered<pb::plunder::revenge>()) return;  // he has chosen another one since
    if (!serviceProxy->NoListen(*this, kRevengeWatch)) return;
    notify(Event::EVENT_PLUNDER_ON_REVENGE, reply);
  });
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

void PlunderService::match(bool isFirst, const std::string& account, const std::function<void()>& failed) {
  pb::plunder::match message;
  message.set_is_first(isFirst ? 1 : 0);
  if (!account.empty()) message.set_account(account);
  requestOnce<pb::plunder::onMatch>(message);
  serviceProxy->Listen(*this, kMatchWatch, watchFor(failed));
}

bool PlunderService::revenge(int rival_id) {
  pb::plunder::revenge message;
  message.set_rival_id(rival_id);
  const bool isSent = requestOnce<pb::plunder::onRevenge>(message);
  serviceProxy->Listen(*this, kRevengeWatch, watchFor({}));
  return isSent;
}

void PlunderService::begin(std::optional<int> mail_index) {
  pb::plunder::begin message;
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

void PlunderService::over(const pb::plunder::over& outcome) {
  requestInTurn<pb::plunder::onOver>(outcome, [this] { refresh(); });
}
