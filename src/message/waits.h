#pragma once

#include <functional>
#include <map>
#include <utility>

#include "engine/timers.h"
#include "message/orders.h"

// Who waits for the reply to the last request, of all services together. Screens wait with callServer(), or
// with rpc_call() and mark_call() of a service.
class Waits {
 public:
  using Message = Orders::Message;
  using Descriptor = Orders::Descriptor;
  using Done = Orders::Done;  // called once more when the reply to an order comes late

  explicit Waits(Orders& orders);

  // Callbacks that the boot sets.
  std::function<void(bool up)> veil;  // keeps the player from acting while an rpc_call() waits
  std::function<bool()> isOnline = [] { return true; };

  bool canCall() const;  // only one rpc_call() can wait, and none without a connection
  void rpc_call(const Descriptor& reply, Done done);
  void mark_call(const Descriptor& reply, Done done);

  // Ends those for an order or, with null, for a question.
  void end(const Orders::Ptr& order, Outcome outcome, const Message* reply = nullptr);
  void endAll();  // the connection has ended

 private:
  enum Kind { rpc, mark };
  using Key = std::pair<Kind, const Descriptor*>;
  struct Wait {
    Done done;
    Orders::Ptr order;
    Timers::Handle limit;
  };

  void begin(const Key& key, Done done);
  void end(const Key& key, Outcome outcome, const Message* reply = nullptr);

  const Orders& orders_;
  std::map<Key, Wait> waits_;  // one rpc at the most
};
