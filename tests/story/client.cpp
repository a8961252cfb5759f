#include "client.h"

#include <chrono>

#include "engine/clock.h"
#include "native/connection.h"
#include "native/http.h"
#include "native/updater.h"

void Client::frame() {
  awaitWeb();
  awaitGameServer();
  game_.frame();
}

// What the server holds back on purpose is not waited for, nor what takes longer than any answer.
void Client::awaitWeb() {
  const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
  while (http->transfer() > 0 && http->transfer() > server_.held()) {
    if (std::chrono::steady_clock::now() > limit) break;
  }
  powerDownload->await();
}

void Client::awaitGameServer() {
  if (!connection->isOpen()) {
    told_ = 0;
    next_ = -1;
    return;
  }
  const std::int64_t now = gameClock->milliseconds();
  const bool news = connection->bytesSent() != told_ || next_ < 0 || (next_ > 0 && now >= next_);
  if (!news) return;
  told_ = connection->bytesSent();
  const auto moment = server_.sync(told_, now);
  next_ = moment.next;
  connection->await(moment.sent, moment.closed);
}
