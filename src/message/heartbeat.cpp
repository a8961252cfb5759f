/*
 * Pings on a timer and counts the pings since the last pong. Any pong sets the count back to zero;
 * too many without one stop the timer and call router->ReConnect.
 */
#include "message/heartbeat.h"

#include <system.pb.h>

namespace {
constexpr double kInterval = 10;  // seconds
constexpr int kMostUnanswered = 5;
}  // namespace

Heartbeat::Heartbeat() {
  const auto pong = [this](const auto&) {
    unanswered_ = 0;
    router->orders.pong();
  };
  accept<pb::system::Ping>(pong);
  accept<pb::system::onPing>(pong);
}

void Heartbeat::startPing() {
  router->orders.clear();  // nothing is answered that was sent before the login
  if (!timer_)
    timer_ = timers->every(
        kInterval, [this](double) { ping(); }, Timers::Runs::always);
  unanswered_ = 0;
}

void Heartbeat::endPing() {
  timers->cancel(std::exchange(timer_, 0));
  if (router->ReConnect) router->ReConnect();
}

void Heartbeat::ping() {
  router->ping();
  // Five may stay open; the sixth ends it as soon as it is sent.
  if (++unanswered_ > kMostUnanswered) endPing();
}
