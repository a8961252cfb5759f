#include "message/orders.h"

#include <algorithm>
#include <utility>

static int opcodeOf(const Order::Message& request) {
  const auto* field = request.GetDescriptor()->FindFieldByName("opcode");
  return field ? request.GetReflection()->GetInt32(request, field) : 0;
}

Orders::Ptr Orders::add(const Message& request, const Descriptor* reply, std::function<void()> lost) {
  return sent_.emplace_back(
      std::make_shared<Order>(Order{request.GetDescriptor(), request.SerializeAsString(), opcodeOf(request),
                                    reply, std::move(lost), pings_ + 1}));
}

Orders::Ptr Orders::find(const Message& request) const {
  const auto same = std::ranges::find_if(sent_, [&, content = request.SerializeAsString()](const Ptr& order) {
    return order->request == request.GetDescriptor() && order->content == content;
  });
  return same == sent_.end() ? nullptr : *same;
}

Orders::Ptr Orders::arrived(const Descriptor& reply) {
  const auto found = std::ranges::find(sent_, &reply, [](const Ptr& order) { return order->reply; });
  if (found == sent_.end()) return answered_ = takeLost(reply);
  const Ptr order = answered_ = settle(found);
  heard(order->ping - 1);
  return order;
}

// A server may answer a ping ahead of its turn.
Orders::Ptr Orders::takeLost(const Descriptor& reply) {
  const auto found = std::ranges::find(lost_, &reply, [](const auto& lost) { return lost.second->reply; });
  return found == lost_.end() ? nullptr : lost_.extract(found).mapped();
}

Orders::Ptr Orders::refused(int opcode) {
  const auto found = std::ranges::find(sent_, opcode, [](const Ptr& order) { return order->opcode; });
  return found == sent_.end() ? nullptr : settle(found);
}

void Orders::clear() {
  sent_.clear();
  lost_.clear();
  pings_ = pongs_ = 0;
}

Orders::Ptr Orders::settle(std::deque<Ptr>::iterator order) {
  const Ptr settled = *order;
  sent_.erase(order);
  settled->isSettled = true;
  lost_.erase(settled->request);
  return settled;
}

void Orders::heard(int ping) {
  pongs_ = std::clamp(ping, pongs_, pings_);
  while (!sent_.empty() && sent_.front()->ping <= pongs_) {
    const Ptr silent = settle(sent_.begin());
    if (silent->reply) lost_[silent->request] = silent;
    onSilence(silent);
  }
}

Orders::Ptr Orders::lastUnanswered(const Descriptor& request) const {
  const auto last = std::find_if(sent_.rbegin(), sent_.rend(),
                                 [&](const Ptr& order) { return order->request == &request; });
  if (last != sent_.rend()) return *last;
  const auto lost = lost_.find(&request);
  return lost == lost_.end() ? nullptr : lost->second;
}
