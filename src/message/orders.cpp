#include "message/orders.h"

#include <algorithm>
#include <utility>

#include "engine/timers.h"

static constexpr double kLeastWait = 10;  // seconds until an order can be lost

static int opcodeOf(const Orders::Message& request) {
  const auto* field = request.GetDescriptor()->FindFieldByName("opcode");
  return field ? request.GetReflection()->GetInt32(request, field) : 0;
}

Orders::Ptr Orders::add(const Message& request, const Descriptor& reply, std::function<void()> lost) {
  std::unique_ptr<Message> copy(request.New());
  copy->CopyFrom(request);
  std::erase_if(orders_, [&reply](const Ptr& order) {
    return order->reply == &reply && order->isLost && (order->isSilent || order->isOvertaken);
  });
  const bool isSilent = &reply == request.GetDescriptor() && opcodeOf(request) == 0;
  const auto order =
      std::make_shared<Order>(Order{std::move(copy), &reply, std::move(lost), pings_ + 1, isSilent});
  const auto fallDue = [this, order] {
    order->isDue = true;
    heard(pongs_);
  };
  timers->once(kLeastWait, fallDue, Timers::Runs::always);
  return orders_.emplace_back(order);
}

Orders::Ptr Orders::find(const Message& request) const {
  const auto same = std::ranges::find_if(orders_, [&](const Ptr& order) {
    const bool isReplaced = order->isStart && !order->late;
    return !order->isLost && !isReplaced && order->request->GetDescriptor() == request.GetDescriptor() &&
           order->request->SerializeAsString() == request.SerializeAsString();
  });
  return same == orders_.end() ? nullptr : *same;
}

void Orders::start(Done begin) {
  if (!last) return;
  for (const Ptr& order : orders_) {
    if (order->isStart && order->reply->file() == last->reply->file()) order->late = nullptr;
  }
  last->isStart = true;
  last->late = std::move(begin);
}

Orders::Ptr Orders::arrived(const Descriptor& reply) {
  return settle([&reply](const Order& order) { return order.reply == &reply; });
}

void Orders::acknowledged(int opcode, Outcome outcome) {
  const Ptr order = settle([opcode](const Order& order) { return opcodeOf(*order.request) == opcode; });
  if (order) onEnd(order, outcome);
}

// Where the pong has come before, the error may be about something else and the reply lost. So that nobody
// pays twice unawares, such an order counts as lost, unless it is a start: of those only the last one counts.
void Orders::refused() {
  for (const Ptr& order : orders_) {
    if (order->isLost || opcodeOf(*order->request) != 0) continue;
    const bool isOpen = order->isStart || order->ping > pongs_;
    (isOpen ? order->isSilent : order->isDue) = true;
  }
  heard(pongs_);
  onEnd(nullptr, kRefused);
}

void Orders::clear() {
  orders_.clear();
  pings_ = pongs_ = 0;
}

// The oldest one, but rather one whose pong is still to come, and lost ones last.
Orders::Ptr Orders::settle(const std::function<bool(const Order& order)>& isIt) {
  const auto rank = [this](const Order& order) { return (order.ping <= pongs_) + order.isLost; };
  Ptr settled;
  for (const Ptr& order : orders_) {
    if (isIt(*order) && (!settled || rank(*order) < rank(*settled))) settled = order;
  }
  if (!settled) return nullptr;
  std::erase(orders_, settled);
  for (const Ptr& order : orders_) {
    if (order->reply == settled->reply && order->ping < settled->ping) order->isOvertaken = true;
  }
  heard(settled->ping - 1);  // what was sent before it is not on its way any more
  return settled;
}

void Orders::heard(int ping) {
  pongs_ = std::clamp(ping, pongs_, pings_);
  for (const Ptr& order : std::deque(orders_)) {
    const bool isOver = order->isDue || order->isSilent;
    if (!isOver || order->isLost || order->ping > pongs_) continue;
    order->isLost = true;
    onEnd(order, order->isSilent ? kRefused : kLost);
  }
}
