#pragma once

#include <google/protobuf/message.h>

#include <functional>
#include <map>
#include <utility>

#include "engine/timers.h"

// Who waits for the reply to a request, of all services together. Screens wait with rpc_call() and
// mark_call() of a service, which know the reply's type.
class Waits {
 public:
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;
  using Done = std::function<void(const Message* reply)>;  // null when none came within ten seconds

  // The veil that keeps the player from acting while an rpc_call() waits; the boot provides it.
  std::function<void(bool up)> veil;

  using Refused = std::function<void(int retcode)>;

  bool isBlocking() const;  // an rpc_call() waits, and no second one can
  // With `refused`, the server's next error ends the wait too, and is passed to that in place of `done`.
  void rpc_call(const Descriptor& reply, Done done, Refused refused = nullptr);
  void refuse(int retcode);
  void mark_call(const Descriptor& reply, Done done);
  void endMarks();  // the connection has ended, and no reply comes any more
  void rpc_call_back(const Message& reply);

 private:
  enum Kind { rpc, mark };
  struct Wait {
    Done done;
    Timers::Handle limit;
    Refused refused;
  };

  void begin(Kind kind, const Descriptor& reply, Done done);
  void end(Kind kind, const Descriptor& reply, const Message* message);

  std::map<std::pair<Kind, const Descriptor*>, Wait> waits_;
};
