#include "client.h"

#include <chrono>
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
  game_.frame();
  if (!error_.empty()) throw std::runtime_error(std::exchange(error_, {}));
}

// What the server holds back on purpose is not waited for, nor what takes longer than any answer.
void Client::awaitWeb() {
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (http->transfer() > 0 && http->transfer() > server_.held()) {
    if (std::chrono::steady_clock::now() > limit) break;
  }
  powerDownload->await();
}

// Tells the server the time as well, by which it also delays what is to be slow.
void Client::awaitGameServer() {
  const auto moment =
      server_.sync(connection->isOpen() ? connection->bytesSent() : 0, gameClock->milliseconds());
  connection->await(moment.sent, moment.closed);
}
