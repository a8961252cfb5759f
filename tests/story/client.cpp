#include "client.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <utility>

#include "engine/clock.h"
#include "native/connection.h"
#include "native/http.h"
#include "native/updater.h"

Client::Client(const App::Options& options, LocalServer& server) : server_(server), game_(options) {
  earlier_ = setErrorHandler([this](const char* entry, const std::exception& error) {
    if (expectsError() && std::string_view(error.what()).find(expected_) != std::string_view::npos)
      return expected_.clear();
    if (error_.empty()) error_ = std::string("an error in the game's ") + entry + ": " + error.what();
    earlier_(entry, error);
  });
}

Client::~Client() { setErrorHandler(earlier_); }

void Client::frame() {
  awaitWeb();
  awaitGameServer();
  const double start = threadMilliseconds();
  game_.frame();
  const double taken = threadMilliseconds() - start;
  cost = {cost.frames + 1, cost.total + taken, std::max(cost.slowest, taken)};
  if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
}

double Client::threadMilliseconds() {
  timespec now{};
  ::clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

// It does not wait for web requests that the server holds back because of an order, nor for ever.
void Client::awaitWeb() {
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (http->transfer() > 0 && http->transfer() > server_.held()) {
    if (std::chrono::steady_clock::now() > limit) break;
  }
  powerDownload->await();
}

// Tells the server the time, too. The server needs it for the replies that it has to delay.
void Client::awaitGameServer() {
  const auto moment =
      server_.sync(connection->isOpen() ? connection->bytesSent() : 0, gameClock->milliseconds());
  connection->await(moment.sent, moment.closed);
}
