#pragma once

#include <functional>
#include <map>
#include <utility>

#include "engine/timers.h"
#include "message/orders.h"

// In the place of a status, where there is no reply.
inline constexpr int kNoReply = -1;  // so far
inline constexpr int kLost = -2;     // there will be none, though the server may have done what it was asked

// Who waits for the reply to a request, of all services together. Screens wait with callServer(), or with
// rpc_call() and mark_call() of a service.
class Waits {
 public:
  using Message = Order::Message;
  using Descriptor = Order::Descriptor;
  // Called once more for the late reply to an order, when that comes after all.
  using Done = std::function<void(const Message* reply, Outcome outcome)>;

  explicit Waits(Orders& orders);

  // The veil that keeps the player from acting while an rpc_call() waits; the boot provides it.
  std::function<void(bool up)> veil;

  bool isBlocking() const;  // an rpc_call() waits, and no second one can
  // `order` is null when the request was only a question.
  void rpc_call(const Descriptor& reply, Done done, Orders::Ptr order);
  void mark_call(const Descriptor& reply, Done done, Orders::Ptr order);

  void awaitEnd(const Orders::Ptr& order);  // under the veil, unless another wait has it

  void answered(const Message& reply, const Orders::Ptr& order);
  void refused(const Orders::Ptr& order);
  void endAll();  // the connection has ended

 private:
  enum Kind { rpc, mark };
  using Key = std::pair<Kind, const Descriptor*>;
  struct Wait {
    Done done;
    Orders::Ptr order;
    Timers::Handle limit = 0;
  };

  void begin(const Key& key, Wait wait);
  void giveUp(const Key& key);
  void onSilence(const Orders::Ptr& order);
  void end(const Key& key, Outcome outcome, const Message* reply = nullptr);

  std::map<Key, Wait> waits_;  // one rpc at the most
};
