#include "message/waits.h"

#include "engine/log.h"
#include "message/codec.h"
#include "zarn/log.h"
#include "zarn/say.h"

Waits::Waits(Orders& orders) : orders_(orders) {
  orders.onSilence = [this](const Orders::Ptr& order) { onSilence(order); };
}

bool Waits::isBlocking() const { return !waits_.empty() && waits_.begin()->first.first == rpc; }

void Waits::rpc_call(const Descriptor& reply, Done done) {
  if (isBlocking()) return logLine("rpc_call refused, because another one waits: " + messageName(reply));
  begin({rpc, &reply}, std::move(done));
  if (veil) veil(true);
}

void Waits::mark_call(const Descriptor& reply, Done done) {
  if (waits_.contains({mark, &reply})) return vellog(say("重复mark_call:"), messageName(reply));
  begin({mark, &reply}, std::move(done));
}

void Waits::begin(const Key& key, Done done) {
  const auto order = orders_.last && orders_.last->reply == key.second ? orders_.last : nullptr;
  const auto limit = timers->once(
      10, [this, key] { giveUp(key); }, Timers::Runs::always);
  waits_[key] = {std::move(done), order, limit};
}

void Waits::giveUp(const Key& key) {
  vellog(say("服务器请求不回包:"), messageName(*key.second));
  const auto& [done, order, limit] = waits_.at(key);
  const bool isLost = order && order->isSettled;
  if (order && !isLost) order->late = done;
  end(key, isLost ? kLost : kNoReply);
}

void Waits::answered(const Message& reply, const Orders::Ptr& order) {
  auto late = order ? std::exchange(order->late, nullptr) : nullptr;
  for (const Kind kind : {rpc, mark}) {
    const auto wait = waits_.find({kind, reply.GetDescriptor()});
    if (wait == waits_.end() || wait->second.order != order) continue;
    late = nullptr;  // he waits again
    end(wait->first, kAnswered, &reply);
  }
  if (late) late(&reply, kAnswered);
}

void Waits::refused(const Orders::Ptr& order) {
  for (const auto& [key, wait] : std::map(waits_)) {
    if (wait.order == order && (order || key.first == rpc)) end(key, kRefused);
  }
}

void Waits::endAll() {
  for (const auto& [key, wait] : std::map(waits_)) end(key, kRefused);
}

// Who is the first to wait for the reply waits for his whole time. Others have been told, or will be now.
void Waits::onSilence(const Orders::Ptr& order) {
  const bool isTold = !order->hasReply() || order->lost || order->late;
  for (const auto& [key, wait] : std::map(waits_)) {
    if (isTold && wait.order == order) end(key, kLost);
  }
  if (order->hasReply() && order->lost) order->lost();
}

void Waits::end(const Key& key, Outcome outcome, const Message* reply) {
  const auto wait = waits_.extract(key);
  if (wait.empty()) return;
  timers->cancel(wait.mapped().limit);
  if (key.first == rpc && veil) veil(false);
  wait.mapped().done(reply, outcome);  // which may begin the next wait
}
