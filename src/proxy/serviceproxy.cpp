/*
 * Keeps a list of awaited replies, each with a deadline counted in ticks of a one-second timer.
 * Listen adds to it and raises the veil; a reply, a server error, a missed deadline or the end of
 * the connection takes entries out. The veil goes when the list is empty, the timer at the next
 * check of the deadlines.
 */
#include "proxy/serviceproxy.h"

#include <algorithm>
#include <fstream>
#include <utility>

#include "engine/clock.h"
#include "engine/files.h"
#include "enginewrap/device.h"
#include "proxy/callserver.h"
#include "proxy/loadingproxy.h"
#include "zarn/log.h"

static constexpr const char* kVeil = "service_help";
static constexpr int kOrderSeconds = 10;  // before, the player couldn't repeat it
static constexpr int kAtOnce = -1;        // a deadline, when the player has been told why there is no reply

// For developers, who on Windows find it beside log.txt as well.
static void noteReplyTime(const BaseService& service, std::int64_t milliseconds) {
  const std::string line = zarn::format("%s回包时间：%sms", service.action(), milliseconds);
  vellog(line);
  if (device->platform == "windows")
    std::ofstream(files->writable() / "onResponse.txt", std::ios::app) << line << "\n";
}

Watch watchFor(std::function<void()> failed) {
  const auto ended = [failed = std::move(failed)](const pb::system::Error* error) {
    if (!error) toastFailure(kNoReply);
    if (failed) failed();
  };
  return {.func = ended, .needError = true};
}

void ServiceProxy::Listen(const BaseService& service, int key, Watch watch) {
  if (!router->waits.isOnline()) return;
  loadingProxy->Create(kVeil);
  // While an order is pending, its time replaces delay_t. A watch ends once the tick is past the
  // deadline: begun at tick 20 with 5 seconds, it has deadline 25 and ends at tick 26.
  const int deadline = ticks_ + (router->orders.last ? kOrderSeconds : watch.delay_t);
  watched_.push_back({&service, key, std::move(watch), deadline, gameClock->milliseconds()});
  const auto everySecond = [this](double) { tick(); };
  if (!timer_) timer_ = timers->every(1, everySecond, Timers::Runs::always);
}

void ServiceProxy::unveil() {
  if (watched_.empty()) loadingProxy->Clear(kVeil);
}

bool ServiceProxy::NoListen(const BaseService& service, int key) {
  // Of several watches with the same service and key, the oldest is taken as answered.
  const auto answered = std::ranges::find_if(
      watched_, [&](const Watched& watched) { return watched.service == &service && watched.key == key; });
  const bool awaited = answered != watched_.end();
  if (awaited) {
    noteReplyTime(service, gameClock->milliseconds() - answered->began);
    watched_.erase(answered);
  }
  unveil();
  return awaited;
}

void ServiceProxy::GetMessageError(const pb::system::Error& error) {
  // These end at the next tick without a toast, unless their reply arrives before it.
  for (Watched& watched : watched_) {
    if (!watched.watch.func) watched.deadline = kAtOnce;  // it may have been the answer to this one
  }
  const auto concerned =
      std::ranges::find_if(watched_, [](const Watched& watched) { return watched.watch.needError; });
  if (concerned == watched_.end()) return loadingProxy->Clear(kVeil);
  // Copied, because erasing destroys the watch. It is called last, as it may begin a new watch.
  const auto func = concerned->watch.func;
  watched_.erase(concerned);
  unveil();
  if (func) func(&error);
}

void ServiceProxy::giveUp() {
  // Ticks count up from 0, so a deadline of -1 has passed at any time and endLate() takes every
  // watch.
  for (Watched& watched : watched_) watched.deadline = kAtOnce;
  endLate();
  watched_.clear();  // also the watches that were added in the meantime
  loadingProxy->Clear(kVeil);
}

void ServiceProxy::tick() {
  ++ticks_;
  endLate();
}

void ServiceProxy::endLate() {
  // Moves the late ones to the end and keeps the order in both parts, so that they are told in the
  // order they began.
  const auto late = std::ranges::stable_partition(
      watched_, [this](const Watched& watched) { return ticks_ <= watched.deadline; });
  const std::vector<Watched> lost(late.begin(), late.end());  // their functions may begin new watches
  watched_.erase(late.begin(), late.end());
  // Has to come before the functions are called: a watch begun by one of them then starts a timer
  // of its own, which this would otherwise cancel.
  if (watched_.empty()) timers->cancel(std::exchange(timer_, 0));
  if (!lost.empty()) unveil();
  for (const Watched& watched : lost) {
    vellog(watched.service->action(), "模块请求，但是服务器没有回包，怎么办呢~~~~");
    if (watched.watch.func) {
      watched.watch.func(nullptr);
    } else if (watched.deadline != kAtOnce) {
      toastFailure(kNoReply);
    }
  }
}
