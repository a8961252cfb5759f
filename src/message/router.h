#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "message/bounds.h"
#include "message/codec.h"
#include "message/frames.h"
#include "message/waits.h"

// Between the connection and the services: requests go out here, and each message that comes in goes to the
// service that accepts it, then to those who wait for it. What nobody accepts is logged and dropped.
class Router {
 public:
  // Callbacks that the boot sets.
  std::function<void(std::string frame)> RequestServer;  // sends to the game server
  std::function<void()> ReConnect;                       // offers the player to log in again
  std::function<void(int status)> tellFailure;           // in a toast

  Orders orders;
  Waits waits{orders};

  void request(const google::protobuf::Message& message);
  // Sends nothing, and is false, while the same order is under way. `reply` is the request's own kind where
  // it has none.
  bool order(const google::protobuf::Message& message, const google::protobuf::Descriptor& reply,
             std::function<void()> lost);
  void ping();

  // One handler for a type, which may be empty; a second is an error.
  template <class Reply>
  void accept(std::function<void(const Reply&)> handler) {
    accept(*Reply::descriptor(), [this, handler = std::move(handler)](std::string_view bytes) {
      Reply reply;
      if (!reply.ParseFromArray(bytes.data(), static_cast<int>(bytes.size()))) return false;
      keepInBounds(reply);
      const auto order = orders.arrived(*Reply::descriptor());
      if (handler) handler(reply);
      waits.end(order, kAnswered, &reply);
      return true;
    });
  }

  std::vector<const google::protobuf::Descriptor*> accepted() const;  // in the order of their ids

  // What the connection has received, cut anywhere, and its end. False when messages are left for the next
  // call, so that no number of them stops the game.
  bool receive(std::string_view bytes);
  void NetOnClose();

 private:
  using Decode = std::function<bool(std::string_view bytes)>;  // false when they are no such message

  void accept(const google::protobuf::Descriptor& reply, Decode decode);
  void Route(const Frame& frame) const;

  FrameSplitter splitter_;
  std::map<std::uint16_t, Decode> accepted_;
  std::set<std::string, std::less<>> spaces_;  // those of which some message is accepted
};

inline constexpr The<Router> router;
