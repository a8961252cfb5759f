#include "message/waits.h"

#include <system.pb.h>

#include <vector>

#include "engine/log.h"
#include "message/codec.h"
#include "zarn/log.h"
#include "zarn/say.h"

Waits::Waits(InFlight& inFlight) : inFlight_(inFlight) {
  inFlight.onLost = [this](const Descriptor& reply) { onLost(reply); };
}

bool Waits::isBlocking() const { return !waits_.empty() && waits_.begin()->first.first == rpc; }

void Waits::rpc_call(const Descriptor& reply, Done done, Refused refused, std::function<bool()> isWanted) {
  if (isBlocking()) return logLine("rpc_call refused, because another one waits: " + messageName(reply));
  Wait wait{std::move(done), 0, std::move(refused), std::move(isWanted)};
  if (auto late = late_.extract(&reply)) {
    if (late.mapped().wait.isWanted()) wait = std::move(late.mapped().wait);
    if (late.mapped().reply) return wait.done(late.mapped().reply.get());
    wait.isRepeated = true;
  }
  begin(rpc, reply, std::move(wait));
  if (veil) veil(true);
}

void Waits::awaitPong() {
  if (!isBlocking()) rpc_call(*pb::system::Ping::descriptor(), [](const Message*) {});
}

void Waits::refuse(int retcode) {
  if (!isBlocking() || !waits_.begin()->second.refused) return;
  auto& [key, wait] = *waits_.begin();
  wait.done = [refused = wait.refused, retcode](const Message*) { refused(retcode); };
  end(rpc, *key.second, nullptr);
}

void Waits::mark_call(const Descriptor& reply, Done done) {
  if (waits_.contains({mark, &reply})) return vellog(say("重复mark_call:"), messageName(reply));
  begin(mark, reply, {std::move(done)});
}

void Waits::endMarks() {
  std::vector<const Descriptor*> replies;  // those whose ends begin new waits are not ended again
  for (const auto& [key, wait] : waits_)
    if (key.first == mark) replies.push_back(key.second);
  for (const auto* reply : replies) end(mark, *reply, nullptr);
}

void Waits::rpc_call_back(const Message& reply) {
  end(rpc, *reply.GetDescriptor(), &reply);
  end(mark, *reply.GetDescriptor(), &reply);
  if (const auto late = late_.find(reply.GetDescriptor()); late != late_.end()) {
    late->second.reply.reset(reply.New());
    late->second.reply->CopyFrom(reply);
  }
}

bool Waits::hasLateReply(const Descriptor& kind, const std::string& request) {
  const auto late = late_.find(&kind);
  if (late == late_.end()) return false;
  if (late->second.reply && late->second.request == request && late->second.wait.isWanted()) return true;
  late_.erase(late);  // the player has something else in mind
  return false;
}

void Waits::begin(Kind kind, const Descriptor& reply, Wait wait) {
  const auto giveUp = [this, kind, &reply] {
    vellog(say("服务器请求不回包:"), messageName(reply));
    if (kind == rpc) keepLate(reply);
    end(kind, reply, nullptr);
  };
  wait.limit = timers->once(10, giveUp, Timers::Runs::always);
  waits_[{kind, &reply}] = std::move(wait);
}

void Waits::keepLate(const Descriptor& reply) {
  const Wait& wait = waits_.at({rpc, &reply});
  const std::string* request = inFlight_.find(reply);
  if (request) late_[&reply] = {wait, *request, nullptr};
}

// A call that has begun since the request was sent has nothing more to wait for. The first one keeps the
// player for its whole time, as ever.
void Waits::onLost(const Descriptor& reply) {
  late_.erase(&reply);
  const auto wait = waits_.find({rpc, &reply});
  if (wait != waits_.end() && wait->second.isRepeated) end(rpc, reply, nullptr);
}

void Waits::end(Kind kind, const Descriptor& reply, const Message* message) {
  const auto wait = waits_.extract({kind, &reply});
  if (wait.empty()) return;
  timers->cancel(wait.mapped().limit);
  if (kind == rpc && veil) veil(false);
  wait.mapped().done(message);  // which may begin the next wait
}
