#include "message/orders.h"

#include <algorithm>
#include <utility>

static int opcodeOf(const Orders::Message& request) {
  const auto* field = request.GetDescriptor()->FindFieldByName("opcode");
  return field ? request.GetReflection()->GetInt32(request, field) : 0;
}

Orders::Ptr Orders::add(const Message& request, const Descriptor& reply, std::function<void()> lost) {
  std::unique_ptr<Message> copy(request.New());
  copy->CopyFrom(request);
  return sent_.emplace_back(
      std::make_shared<Order>(Order{std::move(copy), &reply, std::move(lost), pings_ + 1}));
}

Orders::Ptr Orders::find(const Message& request) const {
  const auto same = std::ranges::find_if(sent_, [&](const Ptr& order) {
    return order->request->GetDescriptor() == request.GetDescriptor() &&
           order->request->SerializeAsString() == request.SerializeAsString();
  });
  return same == sent_.end() ? nullptr : *same;
}

Orders::Ptr Orders::arrived(const Descriptor& reply) {
  const auto order = std::ranges::find_if(sent_, [&](const Ptr& sent) { return sent->reply == &reply; });
  if (order == sent_.end()) {  // lost it was not, if the server has answered the ping ahead of its turn
    const auto lost = lost_.extract(&reply);
    answered_ = lost ? lost.mapped() : nullptr;
  } else {
    answered_ = settle(order);
    heard(answered_->ping - 1);
  }
  return answered_;
}

Orders::Ptr Orders::refused(int opcode) {
  const auto order =
      std::ranges::find_if(sent_, [&](const Ptr& sent) { return opcodeOf(*sent->request) == opcode; });
  return order == sent_.end() ? nullptr : settle(order);
}

void Orders::clear() {
  sent_.clear();
  lost_.clear();
  pings_ = pongs_ = 0;
}

Orders::Ptr Orders::settle(const std::deque<Ptr>::iterator& order) {
  const Ptr settled = *order;
  sent_.erase(order);
  settled->isSettled = true;
  lost_.erase(settled->reply);
  return settled;
}

void Orders::heard(int ping) {
  pongs_ = std::clamp(ping, pongs_, pings_);
  while (!sent_.empty() && sent_.front()->ping <= pongs_) {
    const Ptr silent = settle(sent_.begin());
    if (silent->hasReply()) lost_[silent->reply] = silent;
    onSilence(silent);
  }
}

const Orders::Message* Orders::lastUnanswered(const Descriptor& request) const {
  const Message* last = nullptr;
  const auto look = [&](const Ptr& order) {
    if (order->request->GetDescriptor() == &request) last = order->request.get();
  };
  for (const auto& [reply, order] : lost_) look(order);
  std::ranges::for_each(sent_, look);
  return last;
}
