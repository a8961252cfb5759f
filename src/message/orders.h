#pragma once

#include <google/protobuf/message.h>

#include <deque>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

enum class Outcome {
  answered,
  refused,  // by an error message, which has its own toast, or by the end of the connection
  late,     // no reply within ten seconds
  lost      // and none will come
};

// A request that costs or gives something.
struct Order {
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;

  const Descriptor* request;
  std::string content;
  int opcode;                  // 0 for none
  const Descriptor* reply;     // null where it has none
  std::function<void()> lost;  // called when that will not come; may be empty
  int ping;                    // the number of the one that follows
  std::function<void(const Message* reply, Outcome outcome)> late = {};  // for who has given up waiting
  bool isSettled = false;
};

// The orders whose outcome is not known yet. An order is its whole content: while it is under way, the same
// one is held back, and any other is sent.
//
// The server answers in the order in which it is asked, and each order is followed by a ping. When that is
// answered, the reply has come or never will.
class Orders {
 public:
  using Message = Order::Message;
  using Descriptor = Order::Descriptor;
  using Ptr = std::shared_ptr<Order>;

  std::function<void(const Ptr& order)> onSilence;  // no reply will come

  Ptr add(const Message& request, const Descriptor* reply, std::function<void()> lost);
  Ptr find(const Message& request) const;  // the same one, if it is under way
  Ptr arrived(const Descriptor& reply);    // settles the oldest one that it can answer
  Ptr refused(int opcode);                 // the same for an error message
  void clear();                            // the connection has ended

  void ping() { ++pings_; }
  void pong() { heard(pongs_ + 1); }

  // The order that the last reply has answered, if it is of this kind.
  template <class Request>
  std::optional<Request> answered() const {
    return read<Request>(answered_);
  }

  // The last order of this kind of which nothing has come, though it may be paid: it is under way, or its
  // reply got lost.
  template <class Request>
  std::optional<Request> unanswered() const {
    return read<Request>(lastUnanswered(*Request::descriptor()));
  }

 private:
  template <class Request>
  static std::optional<Request> read(const Ptr& order) {
    Request request;
    const bool isSo =
        order && order->request == Request::descriptor() && request.ParseFromString(order->content);
    return isSo ? std::optional(request) : std::nullopt;
  }

  Ptr takeLost(const Descriptor& reply);
  Ptr lastUnanswered(const Descriptor& request) const;
  Ptr settle(std::deque<Ptr>::iterator order);
  void heard(int ping);

  std::deque<Ptr> sent_;
  std::map<const Descriptor*, Ptr> lost_;  // by the kind of request, until one of that kind is answered
  Ptr answered_;
  int pings_ = 0, pongs_ = 0;
};
