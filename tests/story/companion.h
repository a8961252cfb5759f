#pragma once

#include <memory>
#include <string>

#include "server/control.h"

// A second player of a story, without a window: he speaks to the game server over a socket of his own.
// Messages are called as on the wire, and their fields are in the text format of Protocol Buffers.
class Companion {
 public:
  Companion(LocalServer& server, const std::string& nick, const std::string& hero, const std::string& state);
  ~Companion();

  void send(const std::string& name, const std::string& fields);  // returns once the server has answered

  // True if a message with at least these fields has arrived. Each message counts once.
  bool got(const std::string& name, const std::string& fields);

 private:
  struct Wire;

  void receive();

  LocalServer& server_;
  std::unique_ptr<Wire> wire_;
};
