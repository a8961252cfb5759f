#pragma once

#include <google/protobuf/message.h>

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>

#include "engine/timers.h"
#include "message/inflight.h"

// Who waits for the reply to a request, of all services together. Screens wait with rpc_call() and
// mark_call() of a service, which know the reply's type.
class Waits {
 public:
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;
  using Done = std::function<void(const Message* reply)>;  // null when none came within ten seconds

  explicit Waits(InFlight& inFlight);

  // The veil that keeps the player from acting while an rpc_call() waits; the boot provides it.
  std::function<void(bool up)> veil;

  using Refused = std::function<void(int retcode)>;

  bool isBlocking() const;  // an rpc_call() waits, and no second one can
  // With `refused`, the server's next error ends the wait too, and is passed to that in place of `done`. When
  // the last call for such a reply has ended without it and is still `isWanted`, this one goes on in its
  // place, because the reply is for that one.
  void rpc_call(
      const Descriptor& reply, Done done, Refused refused = nullptr,
      std::function<bool()> isWanted = [] { return false; });
  void awaitPong();
  void refuse(int retcode);
  void mark_call(const Descriptor& reply, Done done);
  void endMarks();  // the connection has ended, and no reply comes any more
  void rpc_call_back(const Message& reply);

  bool hasLateReply(const Descriptor& kind, const std::string& request);
  void forgetLate() { late_.clear(); }

 private:
  enum Kind { rpc, mark };
  struct Wait {
    Done done;
    Timers::Handle limit;
    Refused refused;
    std::function<bool()> isWanted;
    bool isRepeated = false;  // for the reply to an earlier request
  };
  // A call that has ended while its request was under way.
  struct Late {
    Wait wait;
    std::string request;
    std::shared_ptr<Message> reply;  // once it has come after all
  };

  void begin(Kind kind, const Descriptor& reply, Wait wait);
  void end(Kind kind, const Descriptor& reply, const Message* message);

  void keepLate(const Descriptor& reply);
  void onLost(const Descriptor& reply);

  const InFlight& inFlight_;
  std::map<std::pair<Kind, const Descriptor*>, Wait> waits_;
  std::map<const Descriptor*, Late> late_;
};
