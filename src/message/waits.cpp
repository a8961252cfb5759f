#include "message/waits.h"

#include "engine/log.h"
#include "message/codec.h"
#include "zarn/log.h"
#include "zarn/say.h"

Waits::Waits(Orders& orders) {
  orders.onSilence = [this](const Orders::Ptr& order) { onSilence(order); };
}

bool Waits::isBlocking() const { return !waits_.empty() && waits_.begin()->first.first == rpc; }

void Waits::rpc_call(const Descriptor& reply, Done done, Orders::Ptr order) {
  if (isBlocking()) return logLine("rpc_call refused, because another one waits: " + messageName(reply));
  begin({rpc, &reply}, {std::move(done), std::move(order)});
  if (veil) veil(true);
}

void Waits::mark_call(const Descriptor& reply, Done done, Orders::Ptr order) {
  if (waits_.contains({mark, &reply})) return vellog(say("重复mark_call:"), messageName(reply));
  begin({mark, &reply}, {std::move(done), std::move(order)});
}

void Waits::awaitEnd(const Orders::Ptr& order) {
  if (!isBlocking())
    rpc_call(
        order->reply ? *order->reply : *order->request, [](auto...) {}, order);
}

void Waits::begin(const Key& key, Wait wait) {
  constexpr double kLimit = 10;  // seconds
  wait.limit = timers->once(
      kLimit, [this, key] { giveUp(key); }, Timers::Runs::always);
  waits_[key] = std::move(wait);
}

void Waits::giveUp(const Key& key) {
  vellog(say("服务器请求不回包:"), messageName(*key.second));
  const auto& [done, order, limit] = waits_.at(key);
  const bool isLost = order && order->isSettled;
  if (order && !isLost) order->late = done;
  end(key, isLost ? Outcome::lost : Outcome::late);
}

void Waits::answered(const Message& reply, const Orders::Ptr& order) {
  const auto* type = reply.GetDescriptor();
  const auto late = order ? order->late : nullptr;
  const auto blocking = waits_.find({rpc, type});
  const bool endsBlocking = blocking != waits_.end() && blocking->second.order == order;
  const bool isAwaited = endsBlocking || waits_.contains({mark, type});
  if (endsBlocking) end({rpc, type}, Outcome::answered, &reply);
  end({mark, type}, Outcome::answered, &reply);
  if (late && !isAwaited) late(&reply, Outcome::answered);
}

void Waits::refused(const Orders::Ptr& order) {
  for (const auto& [key, wait] : std::map(waits_)) {
    if (wait.order == order && (order || key.first == rpc)) end(key, Outcome::refused);
  }
}

void Waits::endAll() {
  for (const auto& [key, wait] : std::map(waits_)) end(key, Outcome::refused);
}

// Who is the first to wait for the reply waits for his whole time. Others have been told, or will be now.
void Waits::onSilence(const Orders::Ptr& order) {
  const bool isTold = !order->reply || order->lost || order->late;
  for (const auto& [key, wait] : std::map(waits_)) {
    if (isTold && wait.order == order) end(key, Outcome::lost);
  }
  if (order->reply && order->lost) order->lost();
}

void Waits::end(const Key& key, Outcome outcome, const Message* reply) {
  const auto wait = waits_.extract(key);
  if (wait.empty()) return;
  timers->cancel(wait.mapped().limit);
  if (key.first == rpc && veil) veil(false);
  wait.mapped().done(reply, outcome);  // which may begin the next wait
}
