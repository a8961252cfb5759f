/*
 * Drives one asynchronous socket from the game's frames. Handlers of asio run only inside the poll
 * and run calls made here, so they need no locks. initNetwork starts an attempt in opening_; step,
 * called in the network phase, moves a successful one to socket_, passes received bytes to
 * onReceive and reports ended connections, which closed_ counts until then.
 */
#include "native/connection.h"

#include <array>
#include <asio.hpp>
#include <deque>
#include <thread>
#include <utility>

#include "engine/director.h"
#include "engine/entry.h"

namespace {
constexpr std::chrono::seconds kConnectLimit{2};
constexpr std::chrono::seconds kAwaitLimit{10};
constexpr std::size_t kMostUnread = 4 << 20;  // bytes in one frame; a peer that sends more is dropped
}  // namespace

struct Connection::Socket {
  // Declared first and so destroyed last, after the socket, resolver and timer that refer to it.
  asio::io_context io;
  asio::ip::tcp::socket tcp{io};
  std::array<char, 16'384> chunk;
  std::string received;
  // A deque, because adding at the back leaves the front string in place while asio is still
  // reading from it.
  std::deque<std::string> unsent;
  bool resolved = false, tried = false, open = false;
  asio::ip::tcp::resolver resolver{io};
  asio::steady_timer limit{io, kConnectLimit};

  void connect(const std::string& address, int port) {
    const auto finish = [this](std::error_code error) {
      tried = true;
      open = !error;
    };
    resolver.async_resolve(
        address, std::to_string(port), [=, this](std::error_code error, const auto& places) {
          resolved = true;
          if (error) return finish(error);
          asio::async_connect(tcp, places, [=](std::error_code failure, const auto&) { finish(failure); });
        });
    // When time runs out, tried is set with open still false, which counts as a failure. A
    // cancelled timer also calls this, harmlessly, since tried is set by then.
    limit.async_wait([this](std::error_code) { tried = true; });
  }

  void read() {
    tcp.async_read_some(asio::buffer(chunk), [this](std::error_code error, std::size_t count) {
      received.append(chunk.data(), count);
      if (error || received.size() > kMostUnread) {
        open = false;
      } else {
        read();
      }
    });
  }

  // One write is under way at a time, and its end starts the next, which keeps the order of
  // sending.
  void write() {
    asio::async_write(tcp, asio::buffer(unsent.front()), [this](std::error_code error, std::size_t) {
      unsent.pop_front();
      if (error) {
        open = false;
      } else if (!unsent.empty()) {
        write();
      }
    });
  }
};

Connection::Connection() {
  director->onFrame(Director::Phase::network, [this](double) { step(); });
}

Connection::~Connection() { dropOpening(); }

void Connection::initNetwork(const std::string& address, int port, std::function<void(bool open)> done) {
  disconnect();
  opened_ = std::move(done);
  opening_ = std::make_shared<Socket>();
  opening_->connect(address, port);
}

void Connection::finishOpening() {
  opening_->io.poll();
  if (!opening_->tried) return;
  if (opening_->open) {
    socket_ = std::exchange(opening_, nullptr);
    std::error_code error;
    socket_->tcp.set_option(asio::ip::tcp::no_delay(true), error);
    socket_->limit.cancel();
    socket_->read();
    sent_ = received_ = 0;
  }
  dropOpening();
  // opened_ is emptied before it is called, so the callback may start a new attempt with a
  // callback of its own.
  enter("connection", [&] { std::exchange(opened_, nullptr)(isOpen()); });
}

// Destroying a socket waits for the look-up of its name, which cannot be interrupted. The game must not wait
// for that.
void Connection::dropOpening() {
  if (opening_ && !opening_->resolved) std::thread([last = std::move(opening_)] {}).detach();
  opening_ = nullptr;
}

void Connection::disconnect() {
  dropOpening();
  isBehind_ = false;
  // Only counted here; step calls onClose later, so it does not run in the middle of the caller's
  // work.
  if (std::exchange(socket_, nullptr)) ++closed_;
}

void Connection::send(std::string bytes) {
  if (!socket_) return;
  sent_ += bytes.size();
  socket_->unsent.push_back(std::move(bytes));
  // A size of 1 means that no write was under way. Otherwise the end of the present write picks
  // this one up.
  if (socket_->unsent.size() == 1) socket_->write();
  socket_->io.restart();  // several in one frame all go out with it
  socket_->io.poll();
}

void Connection::await(std::size_t bytes, bool close) {
  while (opening_ && !opening_->tried) opening_->io.run_one();
  const auto limit = std::chrono::steady_clock::now() + kAwaitLimit;
  // Adds what was handed on to what still waits: with 300 and 200 bytes, a wait for 600 goes on.
  while (socket_ && socket_->open && (close || received_ + socket_->received.size() < bytes) &&
         std::chrono::steady_clock::now() < limit) {
    socket_->io.restart();
    socket_->io.run_one_for(std::chrono::milliseconds(100));
  }
}

void Connection::step() {
  // Ends are told first, so the listener hears of the old connection before the result or the
  // bytes of a new one.
  for (; closed_ > 0; --closed_) {
    if (onClose) enter("end of the connection", onClose);
  }
  if (opening_) finishOpening();
  const auto socket = socket_;  // what arrives may close it
  if (!socket) return;
  // A context that has run out of work stays stopped, and poll would do nothing without the
  // restart.
  socket->io.restart();
  socket->io.poll();
  const bool wasBehind = std::exchange(isBehind_, false);
  // While behind, the handler is called with no bytes, and new ones stay in the socket until it
  // has caught up.
  const std::string bytes = wasBehind ? "" : std::exchange(socket->received, {});
  received_ += bytes.size();
  bool isDone = true;
  if ((wasBehind || !bytes.empty()) && onReceive) enter("message", [&] { isDone = onReceive(bytes); });
  // The handler may have closed or replaced the connection; its result must not mark the new one
  // as behind.
  if (socket != socket_) return;
  isBehind_ = !isDone;
  // A connection closed by the server ends here only after its last bytes have been handed on and
  // dealt with.
  if (!socket->open && isDone && socket->received.empty()) disconnect();
}
