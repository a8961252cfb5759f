#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/the.h"

// The one socket to the game server. Bytes go out in the order of sending; what arrives is handed on between
// the frames' work.
class Connection {
 public:
  Connection();
  ~Connection();

  // Tells at once whether the server can be reached, which takes it 2 seconds at the most. Replaces an open
  // connection.
  bool initNetwork(const std::string& address, int port);
  void disconnect();
  bool isOpen() const { return socket_ != nullptr; }

  void send(std::string bytes);

  // Bytes that went out and came in since the connection was opened: a scripted run waits until both ends agree.
  std::size_t bytesSent() const { return sent_; }
  std::size_t bytesReceived() const { return received_; }
  // Waits, a few seconds at the most, until so much has come in since the opening, or until the server has closed. It
  // is handed on in the next frame.
  void await(std::size_t bytes, bool close);

  std::function<void(std::string_view bytes)> onReceive;
  // Once for each connection that had been open, on a later frame than its last bytes and than disconnect().
  std::function<void()> onClose;

 private:
  struct Socket;

  void step();

  std::shared_ptr<Socket> socket_;
  std::size_t sent_ = 0, received_ = 0;
  int closed_ = 0;  // connections whose end is still to be told
};

inline constexpr The<Connection> connection;
