#pragma once

#include <functional>
#include <vector>

#include "engine/timers.h"
#include "message/service.h"
#include "system.pb.h"

struct Watch {
  // Gets null when no reply came in time. Without it the player is told.
  std::function<void(const pb::system::Error* error)> func = {};
  bool needError = false;  // `func` also gets the server's next error, and the watch ends with it
  int delay_t = 5;         // seconds to wait for the reply to a question
};

// `failed` is called after a lost reply, of which the player is told first, and after the server's next
// error.
Watch watchFor(std::function<void()> failed);

// A watchdog for requests whose replies the player waits for under a veil. A service says when it begins to
// wait and when the reply is there; `key` tells its requests apart.
//
//   void MailService::getMailList(...) { request(message); serviceProxy->Listen(*this, kReports); }
//   accept<pb::mail::onGetMailList>([this](const auto&) { serviceProxy->NoListen(*this, kReports); ... });
class ServiceProxy {
 public:
  void Listen(const BaseService& service, int key = 0, Watch watch = {});
  // False for a reply that comes too late: the player has been told that it got lost, and may be anywhere.
  bool NoListen(const BaseService& service, int key = 0);
  void GetMessageError(const pb::system::Error& error);
  void giveUp();  // the connection has ended, and no reply comes any more

 private:
  struct Watched {
    const BaseService* service;
    int key;
    Watch watch;
    int deadline;        // a tick
    std::int64_t began;  // milliseconds
  };

  void tick();
  void endLate();
  void unveil();  // unless there is more to wait for

  std::vector<Watched> watched_;
  int ticks_ = 0;  // seconds so far
  Timers::Handle timer_ = 0;
};

inline constexpr The<ServiceProxy> serviceProxy;
