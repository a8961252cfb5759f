#pragma once

#include "engine/timers.h"
#include "message/service.h"

// Asks the game server every ten seconds whether it is still there. When six pings in a row have gone out
// unanswered, the player is offered to log in again.
class Heartbeat : public BaseService {
 public:
  Heartbeat();
  ~Heartbeat() override { timers->cancel(timer_); }

  void startPing();  // while it runs, only counts again
  void endPing();
  bool IsNetWorkLink() const { return timer_ != 0; }

 private:
  void ping();

  Timers::Handle timer_ = 0;
  int unanswered_ = 0;
};

inline constexpr The<Heartbeat> heartbeat;
