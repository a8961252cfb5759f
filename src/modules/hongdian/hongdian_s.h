/*
 * Turns two server messages into events and leaves the model to the controller: one carries the
 * whole list of lit dots, the other a change of one.
 */
#pragma once

#include <redpoint.pb.h>

#include "message/service.h"
#include "modules/hongdian/events.h"
#include "zarn/facade.h"

// Hears which red dots the game server lights.
class RedpointService : public BaseService {
 public:
  RedpointService() {
    accept<pb::redpoint::Redpoints>([](const auto& push) {
      notify(Event::EVENT_REDPOINT_REDDEN_LIST, {push.id_list().begin(), push.id_list().end()});
    });
    accept<pb::redpoint::SingleInfo>([](const auto& push) {
      notify(Event::EVENT_REDPOINT_SINGLEINFO, {.mid = push.mid(), .is_redden = push.is_redden()});
    });
  }
};
