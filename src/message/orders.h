#pragma once

#include <google/protobuf/message.h>

#include <deque>
#include <functional>
#include <memory>

// What becomes of a request. Where there is no reply, this is told in the place of its status.
enum Outcome {
  kAnswered = 1,
  kRefused = -1000,  // by an error message, which has its own toast, or by the end of the connection
  kNoReply,          // so far
  kLost              // there will be none, though the server may have done what it was asked
};

// Requests that cost or give something, until their outcome is known. An order is its whole content: while it
// is under way, the same one is held back, and any other is sent.
//
// An order is settled by its reply, or by the message that brings its operation code back. Each is followed
// by a ping, whose answer settles what has neither. The others are lost when it has come and ten seconds have
// passed, or an error has come after it; a reply that comes even later still counts.
class Orders {
 public:
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;
  using Done = std::function<void(const Message* reply, Outcome outcome)>;

  struct Order {
    std::unique_ptr<const Message> request;
    const Descriptor* reply;     // the request's own where it has none
    std::function<void()> lost;  // called when that will not come; may be empty
    int ping;                    // the number of the one that follows it
    bool isSilent;               // it gets no answer, or an error was that: its pong ends it
    bool isDue = false, isLost = false, isStart = false;
    bool isOvertaken = false;  // by the reply to a later one of its kind
    Done late = {};            // gets the reply when nobody waits for it
  };
  using Ptr = std::shared_ptr<Order>;

  Ptr last;  // the last request, also when it was held back; null when it was only a question
  // Called when one ends without a reply, and with null when a question may have been refused.
  std::function<void(const Ptr& order, Outcome outcome)> onEnd;

  Ptr add(const Message& request, const Descriptor& reply, std::function<void()> lost);
  Ptr find(const Message& request) const;  // the same one, if it is under way
  void start(Done begin);                  // the last one replaces the earlier starts of its namespace

  // Each settles the oldest order that it can be the answer to.
  Ptr arrived(const Descriptor& reply);
  void acknowledged(int opcode, Outcome outcome);
  void refused();  // by an error that doesn't say what: not settled if a reply follows
  void clear();    // the connection has ended

  void ping() { ++pings_; }
  void pong() { heard(pongs_ + 1); }

  // The last order of this kind of which nothing has come, though it may be paid: it is under way, or its
  // reply got lost.
  template <class Request>
  const Request* unanswered() const {
    const Request* last = nullptr;
    for (const Ptr& order : orders_) {
      const bool isRefused = order->isSilent && (order->isLost || order->isStart);
      const bool isOver = order->isOvertaken || isRefused;
      if (!isOver && order->request->GetDescriptor() == Request::descriptor())
        last = static_cast<const Request*>(order->request.get());
    }
    return last;
  }

 private:
  Ptr settle(const std::function<bool(const Order& order)>& isIt);
  void heard(int ping);

  std::deque<Ptr> orders_;  // those under way, and the lost ones until one with that reply is answered
  int pings_ = 0, pongs_ = 0;
};
