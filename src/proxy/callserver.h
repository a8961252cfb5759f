#pragma once

#include <functional>

#include "config/status.h"
#include "engine/weak.h"
#include "message/router.h"

// A request, and what becomes of its reply.
template <class Reply>
struct ServerCall {
  std::function<void()> send;
  std::function<void(const Reply&)> done;  // only for a reply that succeeded
  std::function<void()> failed;            // after any failure, once the player has been told

  // The status of a reply that does not have it in `retcode`.
  std::function<int(const Reply&)> status;
  // Tells the player of a failure in the place of the usual toast. The status is kNoReply or kLost when there
  // is no reply.
  std::function<void(int status)> tell;
  // In the place of `done` once `owner` is gone: says in a toast what an order has brought.
  std::function<void(const Reply&)> missed;
};

static_assert(static_cast<int>(kAnswered) == status::SUCCESS);  // for replies without a status of their own

inline bool isWithoutReply(int status) { return status == kNoReply || status == kLost; }

void toastFailure(int status);

// For what depends on the last order of this kind, as the next price does: while that is under way, raises
// the veil until the server has answered, and is true.
template <class Order>
bool awaitOrder() {
  const auto* last = router->orders.unanswered<Order>();
  const auto order = last ? router->orders.find(*last) : nullptr;
  if (!order) return false;
  router->orders.last = order;
  router->waits.rpc_call(*order->reply, [](auto...) {});
  return true;
}

// Sends a request and waits for its reply under the veil, ten seconds at the most. A lost or refused reply is
// told in a toast. Only one call can wait at a time, and none without a connection: then nothing is sent and
// the result is false. Once `owner`, a node, is gone, nothing is called back but `missed`; a controller
// passes itself.
//
// An order, which costs or gives something, is sent by the service's requestOnce(). When its reply comes
// after the ten seconds, it is shown then.
//
//   callServer<pb::shop::OnBuyGoods>(this, {.send = [gid] { shopService->BuyGoods(gid); },
//                                           .done = [this](const auto& reply) { showBought(reply.gid()); }});
template <class Reply, class Owner>
bool callServer(Owner* owner, ServerCall<Reply> call) {
  if (!router->waits.canCall()) return false;
  std::function<bool()> isGone = [] { return false; };
  if constexpr (requires { owner->lifetime(); })
    isGone = [owner, lifetime = owner->lifetime()] { return lifetime.expired() || owner->isRemoved(); };
  call.send();
  const auto ended = [call, isGone](const google::protobuf::Message* message, Outcome outcome) {
    const auto* reply = static_cast<const Reply*>(message);
    int code = outcome;
    if (reply && call.status) {
      code = call.status(*reply);
    } else if constexpr (requires { reply->retcode(); }) {
      if (reply) code = reply->retcode();
    }
    const bool isDone = code == status::SUCCESS;
    if (isGone()) return isDone && call.missed ? call.missed(*reply) : void();
    if (isDone) return call.done ? call.done(*reply) : void();
    if (code != kRefused) (call.tell ? call.tell : toastFailure)(code);
    if (call.failed) call.failed();
  };
  router->waits.rpc_call(*Reply::descriptor(), ended);
  return true;
}
