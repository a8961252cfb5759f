#include "modules/lueduo/lueduo_s.h"

#include "modules/lueduo/events.h"
#include "proxy/serviceproxy.h"
#include "zarn/facade.h"

static constexpr int kRevengeWatch = 4;

PlunderService::PlunderService() {
  accept<pb::plunder::onRevenge>([this](const auto& reply) {
    revenging_ = false;
    serviceProxy->NoListen(*this, kRevengeWatch);
    notify(Event::EVENT_PLUNDER_ON_REVENGE, reply);
  });
}

bool PlunderService::revenge(int rival_id) {
  if (revenging_) return false;
  revenging_ = true;
  pb::plunder::revenge message;
  message.set_rival_id(rival_id);
  request(message);
  serviceProxy->Listen(*this, kRevengeWatch,
                       {.func = [this](const auto*) { revenging_ = false; }, .needError = true});
  return true;
}
