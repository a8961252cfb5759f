#pragma once

#include <google/protobuf/message.h>

#include <deque>
#include <functional>
#include <string>

// The requests whose outcome is not known yet, of those that cost or give something. None of a kind is sent
// while another one is under way, so that a player who taps again pays once.
//
// The server answers in the order in which it is asked, so what arrives settles all that was sent before it.
// Each of these requests is followed by a ping: when that is answered, the reply has come or never will.
class InFlight {
 public:
  using Message = google::protobuf::Message;
  using Kind = const google::protobuf::Descriptor&;  // of the reply; of the request where it has none

  std::function<void(Kind kind)> onLost;

  // `lost` asks for what the request may have changed.
  void add(Kind kind, std::string request, std::function<void()> lost = nullptr);
  const std::string* find(Kind kind) const;  // the request; null when there is none
  void arrived(Kind kind);
  void refused();                  // by an error, which answers the oldest one and has its own text
  void clear() { sent_.clear(); }  // the connection has ended

 private:
  struct Sent {
    const google::protobuf::Descriptor* kind;
    std::string request;
    std::function<void()> lost;
  };

  std::deque<Sent> sent_;
};
