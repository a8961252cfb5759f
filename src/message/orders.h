#pragma once

#include <google/protobuf/message.h>

#include <deque>
#include <functional>
#include <map>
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
// The server answers in the order in which it is asked, and each order is followed by a ping. When that is
// answered, the reply has come or never will.
class Orders {
 public:
  using Message = google::protobuf::Message;
  using Descriptor = google::protobuf::Descriptor;

  struct Order {
    std::unique_ptr<const Message> request;
    const Descriptor* reply;     // the request's own where it has none
    std::function<void()> lost;  // called when that will not come; may be empty
    int ping;                    // the number of the one that follows it
    std::function<void(const Message* reply, Outcome outcome)> late = {};  // for who has given up waiting
    bool isSettled = false;

    bool hasReply() const { return reply != request->GetDescriptor(); }
  };
  using Ptr = std::shared_ptr<Order>;

  Ptr last;  // the last request, also when it was held back; null when it was only a question
  std::function<void(const Ptr& order)> onSilence;  // no reply will come

  Ptr add(const Message& request, const Descriptor& reply, std::function<void()> lost);
  Ptr find(const Message& request) const;  // the same one, if it is under way
  Ptr arrived(const Descriptor& reply);    // settles the oldest one that it can answer
  Ptr refused(int opcode);                 // the same for an error message
  void clear();                            // the connection has ended

  void ping() { ++pings_; }
  void pong() { heard(pongs_ + 1); }

  // The order that the last reply has answered, if it is of this kind.
  template <class Request>
  const Request* answered() const {
    return dynamic_cast<const Request*>(answered_ ? answered_->request.get() : nullptr);
  }
  // The last order of this kind of which nothing has come, though it may be paid: it is under way, or its
  // reply got lost.
  template <class Request>
  const Request* unanswered() const {
    return static_cast<const Request*>(lastUnanswered(*Request::descriptor()));
  }

 private:
  const Message* lastUnanswered(const Descriptor& request) const;
  Ptr settle(const std::deque<Ptr>::iterator& order);
  void heard(int ping);

  std::deque<Ptr> sent_;
  std::map<const Descriptor*, Ptr> lost_;  // by their replies, until another one of that kind is settled
  Ptr answered_;
  int pings_ = 0, pongs_ = 0;
};
