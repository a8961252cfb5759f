#pragma once

#include "message/service.h"
#include "zarn/facade.h"

namespace Event {
// A window has been closed by its button.
inline constexpr zarn::Event<> EVENT_SYSTEM_PANE_CLOSE{"Event.EVENT_SYSTEM_PANE_CLOSE"};
// The player is in his account, and may read the news.
inline constexpr zarn::Event<> EVENT_SYSTEM_NOTICE_SHOW{"Event.EVENT_SYSTEM_NOTICE_SHOW"};
}  // namespace Event

// What the game server says of no single feature. Its answer to a request that bore an operation code becomes
// the notification of that code, of the kind "success" or "failure".
class SystemService : public BaseService {
 public:
  SystemService();

  void CommonClose() { notify(Event::EVENT_SYSTEM_PANE_CLOSE); }
};

inline constexpr The<SystemService> systemService;
