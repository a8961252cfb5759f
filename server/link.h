#pragma once

#include <array>
#include <asio.hpp>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/the.h"

// The event loop in which the whole server runs.
inline constexpr The<asio::io_context> io;

// The server's end of a connection. It lives as long as the other side may still send.
class Link : public std::enable_shared_from_this<Link> {
 public:
  explicit Link(asio::ip::tcp::socket socket);

  // Neither is called after close().
  std::function<void(std::string_view bytes)> onReceive;
  std::function<void()> onClose;  // may be empty

  void start();                        // begins to receive
  void write(std::string_view bytes);  // at once, as far as the other side takes them
  void close();                        // once all is written
  bool isOpen() const { return open_; }

  std::size_t sent() const { return sent_; }
  std::size_t received() const { return received_; }

 private:
  void read();
  void flush();

  asio::ip::tcp::socket socket_;
  std::array<char, 16'384> chunk_;
  std::string unsent_;
  std::size_t sent_ = 0, received_ = 0;
  bool open_ = true, waiting_ = false;
};

// Lets connections to a port of this machine in.
class Acceptor {
 public:
  using Welcome = std::function<void(std::shared_ptr<Link> link)>;

  Acceptor(int port, Welcome welcome);  // 0: any free port

  int port() const { return place_.port(); }
  void open();
  void close();

 private:
  void take();
  void wait();
  void waitLater();

  asio::ip::tcp::endpoint place_;
  asio::ip::tcp::acceptor listener_{*io};
  asio::steady_timer pause_{*io};
  bool open_ = false;
  Welcome welcome_;
};
