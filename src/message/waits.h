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
  // Called once more when the reply to an order comes late.
  using Done = std::function<void(const Message* reply, Outcome outcome)>;

  explicit Waits(Orders& orders);

  // The veil that keeps the player from acting while an rpc_call() waits; the boot provides it.
  std::function<void(bool up)> veil;

  bool isBlocking() const;  // an rpc_call() waits, and no second one can
  void rpc_call(const Descriptor& reply, Done done);
  void mark_call(const Descriptor& reply, Done done);

  void answered(const Message& reply, const Orders::Ptr& order);  // null for a question
  void refused(const Orders::Ptr& order);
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
  void giveUp(const Key& key);
  void onSilence(const Orders::Ptr& order);
  void end(const Key& key, Outcome outcome, const Message* reply = nullptr);

  const Orders& orders_;
  std::map<Key, Wait> waits_;  // one rpc at the most
};
