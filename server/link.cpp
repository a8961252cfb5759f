/*
 * Carries bytes between the server's event loop and programs on the same machine. Each accepted
 * socket becomes a Link, which goes to the welcome function and is then started. From there a
 * chain of reads feeds onReceive, while write() queues bytes that flush() sends as the socket
 * takes them. Pending reads and waits hold a shared pointer to their Link and so keep it alive.
 */
#include "link.h"

#include <utility>

#include "engine/entry.h"
#include "keeper.h"

Link::Link(asio::ip::tcp::socket socket) : socket_(std::move(socket)) {
  std::error_code error;
  // flush() relies on would_block to end its loop; a blocking socket would stop the whole event
  // loop there.
  socket_.non_blocking(true, error);
  socket_.set_option(asio::ip::tcp::no_delay(true), error);
}

void Link::start() { read(); }

void Link::read() {
  socket_.async_read_some(asio::buffer(chunk_),
                          [self = shared_from_this()](std::error_code error, std::size_t count) {
                            // After close() bytes are still read and counted, but not passed on.
                            // The view given to onReceive points into chunk_, which the next read
                            // overwrites.
                            self->received_ += count;
                            if (self->open_ && count > 0)
                              enter("received", [&] { self->onReceive({self->chunk_.data(), count}); });
                            if (!error) return self->read();
                            // After our own close() open_ is already false, so onClose tells only
                            // of an end that came from outside.
                            const bool left = std::exchange(self->open_, false);
                            self->socket_.close(error);
                            if (left && self->onClose) enter("closed", self->onClose);
                          });
}

void Link::write(std::string_view bytes) {
  if (!open_) return;
  sent_ += bytes.size();
  unsent_ += bytes;
  flush();
}

void Link::flush() {
  if (waiting_) return;
  if (keeper && keeper->isBehind())
    return keeper->afterWriting([self = shared_from_this()] { self->flush(); });
  std::error_code error;
  while (!unsent_.empty() && !error) unsent_.erase(0, socket_.write_some(asio::buffer(unsent_), error));
  if (error == asio::error::would_block) {
    waiting_ = true;
    socket_.async_wait(asio::socket_base::wait_write, [self = shared_from_this()](std::error_code) {
      self->waiting_ = false;
      self->flush();
    });
  } else if (error || !open_) {
    // Ends only the sending half; the read chain closes the socket once the other side has ended
    // too.
    socket_.shutdown(asio::socket_base::shutdown_send, error);
  }
}

void Link::close() {
  if (std::exchange(open_, false)) flush();
}

Acceptor::Acceptor(int port, Welcome welcome)
    : place_(asio::ip::address_v4::loopback(), static_cast<asio::ip::port_type>(port)),
      welcome_(std::move(welcome)) {
  take();
  open();
}

void Acceptor::take() {
  std::error_code error;
  listener_.open(place_.protocol());
  listener_.set_option(asio::socket_base::reuse_address(true));  // earlier connections still have the port
  if (listener_.bind(place_, error)) throw std::runtime_error("port " + std::to_string(port()) + " is taken");
  listener_.set_option(asio::socket_base::reuse_address(false));  // else any program could listen there
  // Port 0 becomes the port the system chose, so a later take() binds the same one.
  place_ = listener_.local_endpoint();
}

void Acceptor::open() {
  if (std::exchange(open_, true)) return;
  listener_.set_option(asio::socket_base::reuse_address(true));  // the connections get it too
  listener_.listen();
  wait();
}

// Keeps the port, so that no other program can take it before it opens again.
void Acceptor::close() {
  if (!std::exchange(open_, false)) return;
  pause_.cancel();
  // The pending accept ends with operation_aborted, so its handler starts no second chain if
  // open() follows at once.
  listener_.close();
  take();
}

void Acceptor::wait() {
  listener_.async_accept([this](std::error_code error, asio::ip::tcp::socket socket) {
    if (error == asio::error::operation_aborted || !open_) return;
    if (error) return waitLater();
    const auto link = std::make_shared<Link>(std::move(socket));
    enter("welcome", [&] { welcome_(link); });
    link->start();
    wait();
  });
}

// While the system has no room for another connection, each attempt would fail at once.
void Acceptor::waitLater() {
  pause_.expires_after(std::chrono::milliseconds(200));
  pause_.async_wait([this](std::error_code error) {
    if (!error && open_) wait();
  });
}
