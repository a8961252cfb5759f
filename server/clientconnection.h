#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>

#include "faults.h"
#include "message/frames.h"
#include "player.h"

class Link;

// A connection to a game server.
class ClientConnection : public std::enable_shared_from_this<ClientConnection> {
 public:
  ClientConnection(GameServer& server, std::shared_ptr<Link> link);
  ~ClientConnection();

  GameServer& server;
  const std::shared_ptr<Link> link;

  bool hasEntered() const { return player_ != nullptr; }
  Player& entered() const;  // throws a refusal before he has logged in
  void enter(Player& player);
  void leave();

  void send(const google::protobuf::Message& message);
  void handle();  // answers what has arrived

 private:
  // Messages keep their order, so a slow one holds up those behind it.
  class Lane {
   public:
    void pass(double seconds, std::function<void()> deliver);

   private:
    std::int64_t busyUntil_ = 0;  // milliseconds
  };

  void take(const Frame& frame);
  void answer(const google::protobuf::Message& request, const Fault& fault);

  FrameSplitter splitter_;
  Lane requests_, replies_;
  std::shared_ptr<Player> player_;
  Fault::Kind damage_ = Fault::none;  // of all that is sent while a request is answered
};
