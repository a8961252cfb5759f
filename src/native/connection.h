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

  // Tells on a later frame, after 2 seconds at the most, whether the server was reached. Replaces an open
  // connection. An attempt that is cut short by the next one or by disconnect() tells nothing.
  void initNetwork(const std::string& address, int port, std::function<void(bool open)> done);
  void disconnect();
  bool isOpen() const { return socket_ != nullptr; }

  void send(std::string bytes);

  // For a scripted run, which waits between frames until both ends agree: what went out since the opening,
  // and a wait, of a few seconds at the most, until so much has come in or the server has closed, or until an
  // opening has ended. It is handed on in the next frame.
  std::size_t bytesSent() const { return sent_; }
  void await(std::size_t bytes, bool close);

  // False when there is more to do than fits into a frame. Then the next one calls it again, with no new
  // bytes, and what has arrived by then waits.
  std::function<bool(std::string_view bytes)> onReceive;
  // Once for each connection that had been open, on a later frame than its last bytes and than disconnect().
  std::function<void()> onClose;

 private:
  struct Socket;

  void finishOpening();
  void dropOpening();
  void step();

  std::shared_ptr<Socket> opening_, socket_;
  std::function<void(bool open)> opened_;
  std::size_t sent_ = 0, received_ = 0;
  bool isBehind_ = false;  // with what has been received
  int closed_ = 0;         // connections whose end is still to be told
};

inline constexpr The<Connection> connection;
