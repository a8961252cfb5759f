/*
 * Keeps the callbacks that wait for a reply, and ends them with an answer, a failure or the
 * ten-second limit. begin() ties a wait to the last order if that expects the same type of reply;
 * otherwise it waits as a question. A wait for an order that ends without a reply leaves its
 * callback there, to be called should the answer still come.
 */
#include "message/waits.h"

#include "engine/log.h"
#include "message/codec.h"
#include "zarn/log.h"
#include "zarn/say.h"

Waits::Waits(Orders& orders) : orders_(orders) {
  orders.onEnd = [this](const Orders::Ptr& order, Outcome outcome) { end(order, outcome); };
}

// rpc sorts before mark in the key, so a pending rpc_call() can only be the first entry.
bool Waits::canCall() const { return isOnline() && (waits_.empty() || waits_.begin()->first.first != rpc); }

void Waits::rpc_call(const Descriptor& reply, Done done) {
  if (!canCall()) return logLine("rpc_call refused: " + messageName(reply));
  begin({rpc, &reply}, std::move(done));
  if (veil) veil(true);
}

void Waits::mark_call(const Descriptor& reply, Done done) {
  if (!isOnline()) return;
  if (waits_.contains({mark, &reply})) return vellog(say("重复mark_call:"), messageName(reply));
  begin({mark, &reply}, std::move(done));
}

void Waits::begin(const Key& key, Done done) {
  const auto order = orders_.last && orders_.last->reply == key.second ? orders_.last : nullptr;
  const auto giveUp = [this, key] {
    vellog(say("服务器请求不回包:"), messageName(*key.second));
    end(key, kNoReply);
  };
  waits_[key] = {std::move(done), order, timers->once(10, giveUp, Timers::Runs::always)};
}

void Waits::end(const Orders::Ptr& order, Outcome outcome, const Message* reply) {
  auto late = order && reply ? std::exchange(order->late, nullptr) : nullptr;
  // Walks a copy, since ending a wait erases it and its callback may begin another.
  for (const auto& [key, wait] : std::map(waits_)) {
    // Without a reply, only the rpc wait counts as the question; a mark_call() waits on.
    const bool isQuestion = reply ? key.second == reply->GetDescriptor() : key.first == rpc;
    if (wait.order != order || !(order || isQuestion)) continue;
    late = nullptr;  // he waits again
    end(key, outcome, reply);
  }
  if (late) late(reply, outcome);
  if (outcome == kLost && order->lost) order->lost();
}

void Waits::endAll() {
  for (const auto& [key, wait] : std::map(waits_)) end(key, kRefused);
}

void Waits::end(const Key& key, Outcome outcome, const Message* reply) {
  // Taken out before `done` runs, which may then wait for the same type again.
  const auto wait = waits_.extract(key);
  if (wait.empty()) return;
  const auto& [done, order, limit] = wait.mapped();
  timers->cancel(limit);
  if (key.first == rpc && veil) veil(false);
  if (order && !reply) order->late = done;
  done(reply, outcome);  // which may begin the next wait
}
