#pragma once

#include <functional>
#include <utility>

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
};

inline constexpr int kNoReply = -1;  // so far
inline constexpr int kLost = -2;     // there will be none, though the server may have done what it was asked

inline bool isWithoutReply(int status) { return status == kNoReply || status == kLost; }

void toastFailure(int status);

// For a request that nobody waits for.
std::function<void()> toastLostAnd(std::function<void()> refresh);

// Sends a request and waits for its reply under the veil, ten seconds at the most. A lost or refused reply is
// told in a toast. Only one call can wait at a time: while another does, nothing is sent and the result is
// false. Nothing is called back once `owner`, a node, is gone; a controller passes itself.
//
// A request that costs or gives something is sent by the service's requestOnce(). When its reply comes after
// the ten seconds, a repetition sends nothing: it waits for that reply, or shows what that has brought.
//
//   callServer<pb::shop::OnBuyGoods>(this, {.send = [gid] { shopService->BuyGoods(gid); },
//                                           .done = [this](const auto& reply) { showBought(reply.gid()); }});
template <class Reply, class Owner>
bool callServer(Owner* owner, ServerCall<Reply> call) {
  if (router->waits.isBlocking()) return false;
  const auto guarded = [&](auto function) {
    if constexpr (requires { owner->lifetime(); }) {
      return whileAlive(owner, std::move(function));
    } else {
      return function;
    }
  };
  const auto isWanted = [&] {
    const bool shows = call.done != nullptr;
    if constexpr (requires { owner->lifetime(); }) {
      return
          [=, lifetime = owner->lifetime()] { return shows && !lifetime.expired() && !owner->isRemoved(); };
    } else {
      return [shows] { return shows; };
    }
  }();
  call.send();
  const bool isOnce = router->inFlight.find(*Reply::descriptor()) != nullptr;
  const auto answered = [call, isOnce](const google::protobuf::Message* message) {
    const auto* reply = static_cast<const Reply*>(message);
    const bool isLost = isOnce && !router->inFlight.find(*Reply::descriptor());
    int code = reply ? status::SUCCESS : isLost ? kLost : kNoReply;
    if (reply && call.status) {
      code = call.status(*reply);
    } else if constexpr (requires { reply->retcode(); }) {
      if (reply) code = reply->retcode();
    }
    if (code == status::SUCCESS) return call.done ? call.done(*reply) : void();
    if (call.tell) {
      call.tell(code);
    } else {
      toastFailure(code);
    }
    if (call.failed) call.failed();
  };
  const auto refused = [failed = call.failed](int) {  // by an error message, which shows its own toast
    if (failed) failed();
  };
  router->waits.rpc_call(*Reply::descriptor(), guarded(answered), guarded(refused), isWanted);
  return true;
}
