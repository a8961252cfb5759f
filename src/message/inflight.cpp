/*
 * Keeps requests in sending order, so that a reply settles the oldest of its kind and reports
 * those before it as lost.
 */
#include "message/inflight.h"

#include <algorithm>
#include <vector>

void InFlight::add(Kind kind, std::string request, std::function<void()> lost) {
  sent_.push_back({&kind, std::move(request), std::move(lost)});
}

const std::string* InFlight::find(Kind kind) const {
  const auto found = std::ranges::find(sent_, &kind, &Sent::kind);
  return found == sent_.end() ? nullptr : &found->request;
}

void InFlight::refused() {
  const auto oldest = std::ranges::find_if(sent_, [](const Sent& sent) { return sent.lost != nullptr; });
  if (oldest != sent_.end()) oldest->lost = nullptr;
}

void InFlight::arrived(Kind kind) {
  const auto answered = std::ranges::find(sent_, &kind, &Sent::kind);
  if (answered == sent_.end()) return;
  // Moved out of the queue before the callbacks run, since these may call add() and so change
  // sent_.
  const std::vector<Sent> lost(sent_.begin(), answered);
  sent_.erase(sent_.begin(), answered + 1);
  for (const Sent& request : lost) {
    if (onLost) onLost(*request.kind);
    if (request.lost) request.lost();
  }
}
