/*
 * Sends the requests of the way into the game and turns the replies into events for the rest of
 * the program. Query, creation and login also start a wait on serviceProxy, each under its own
 * number and with tellLost() as the function to call. What the server pushes later goes into
 * roleModel first and is announced afterwards.
 */
#include "modules/juese/juese_s.h"

#include <charge.pb.h>
#include <role.pb.h>

#include "config/status.h"
#include "isolated/callplatform.h"
#include "isolated/phone.h"
#include "modules/juese/juese_m.h"
#include "modules/xitong/events.h"
#include "proxy/serviceproxy.h"

// A wait is ended by the number it was started with, so Listen and NoListen have to agree on it.
static constexpr int kLogin = 0, kQuery = 10, kCreate = 11;  // what is waited for

static void tellRefusal(int code) { notify(Event::EVENT_SYSTEM_STATUS, code); }

static void tellLost(const pb::system::Error*) { notify(Event::EVENT_ROLE_UNREACHABLE); }

RoleService::RoleService() {
  accept<pb::role::onQuery>([this](const auto& reply) {
    // Ended before the event goes out; the other way round, a listener that queries again at once
    // would lose its new wait.
    NoListen();
    notify(Event::EVENT_ROLE_QUERY, reply);
  });
  accept<pb::role::onGetNick>([](const auto& reply) { notify(Event::EVENT_ROLE_ONGETNICK, reply); });
  accept<pb::role::onCreate>([this](const auto& reply) {
    serviceProxy->NoListen(*this, kCreate);
    // Goes out for a refusal as well, so listeners have to look at the return code.
    notify(Event::EVENT_ROLE_ONCREATE, reply);
    if (reply.retcode() != status::SUCCESS) tellRefusal(reply.retcode());
  });
  accept<pb::role::onLogin>([this](const auto& reply) {
    // Success leaves the wait running, since the snapshot is still to come.
    if (reply.retcode() == status::SUCCESS) return;
    serviceProxy->NoListen(*this, kLogin);
    tellRefusal(reply.retcode());
  });
  accept<pb::role::Update>([this](const auto& push) { Update(push); });
}

void RoleService::Query(const std::string& token) {
  pb::role::Query query;
  query.set_token(token);
  request(query);
  serviceProxy->Listen(*this, kQuery, {.func = tellLost});
}

void RoleService::NoListen() { serviceProxy->NoListen(*this, kQuery); }

void RoleService::GetNick(int hero_id) {
  pb::role::GetNick ask;
  ask.set_hero_id(hero_id);
  request(ask);
}

void RoleService::Create(const std::string& token, const std::string& nick, int hero_id) {
  pb::role::Create create;
  create.set_device_code(get_device_uuid());
  create.set_token(token);
  create.set_nick(nick);
  create.set_hero_id(hero_id);
  request(create);
  serviceProxy->Listen(*this, kCreate, {.func = tellLost});
  // Reported as soon as the request is sent, so a creation that the server refuses is reported
  // too.
  callPlatform->CallPlatformEvent("xuanzejuese");
}

// The answer is the player's snapshot, with which the wait ends.
void RoleService::Login(const std::string& token, int role_id) {
  pb::role::Login login;
  login.set_device_code(get_device_uuid());
  login.set_token(token);
  login.set_role_id(role_id);
  request(login);
  serviceProxy->Listen(*this, kLogin, {.func = tellLost});
}

// Sends neither a device code nor a role id, unlike the other login.
void RoleService::Login(const std::string& token) {
  pb::role::Login login;
  login.set_token(token);
  request(login);
  serviceProxy->Listen(*this, kLogin, {.func = tellLost});
}

void RoleService::charge() { request(pb::charge::charge()); }

void RoleService::Update(const pb::role::Update& push) {
  // The model must come first, so that listeners of the events below read the new values from it.
  roleModel->Update(push);
  if (push.func_size()) notify(Event::EVENT_FUNC_INIT, {push.func().begin(), push.func().end()});
  if (push.has_friend_()) notify(Event::EVENT_FRIENDS_HASINVITE, push.friend_());
  // Sent for every push, whatever it carried, and after the more special events.
  notify(Event::EVENT_ROLE_NTF_INFO);
}
