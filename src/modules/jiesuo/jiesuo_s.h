#pragma once

#include <func.pb.h>

#include "message/service.h"
#include "modules/jiesuo/events.h"
#include "zarn/facade.h"

// Hears of the unlock groups that the game server opens.
class FuncService : public BaseService {
 public:
  FuncService() {
    accept<pb::func::OnOpenFunc>([](const auto& push) { notify(Event::EVENT_FUNC_ON_OPEN, {push.func()}); });
  }
};
