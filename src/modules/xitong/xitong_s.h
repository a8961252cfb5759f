#pragma once

#include "message/service.h"
#include "modules/xitong/events.h"
#include "zarn/facade.h"

// What the game server says of no single feature. Its answer to a request that bore an operation code becomes
// the notification of that code, of the kind "success" or "failure".
class SystemService : public BaseService {
 public:
  SystemService();

  void CommonClose() { notify(Event::EVENT_SYSTEM_PANE_CLOSE); }
};

inline constexpr The<SystemService> systemService;
