#include "message/waits.h"

#include <vector>

#include "engine/log.h"
#include "message/codec.h"
#include "zarn/log.h"
#include "zarn/say.h"

bool Waits::isBlocking() const { return !waits_.empty() && waits_.begin()->first.first == rpc; }

void Waits::rpc_call(const Descriptor& reply, Done done, Refused refused) {
  if (isBlocking()) return logLine("rpc_call refused, because another one waits: " + messageName(reply));
  begin(rpc, reply, std::move(done));
  waits_.begin()->second.refused = std::move(refused);
  if (veil) veil(true);
}

void Waits::refuse(int retcode) {
  if (!isBlocking() || !waits_.begin()->second.refused) return;
  auto& [key, wait] = *waits_.begin();
  wait.done = [refused = wait.refused, retcode](const Message*) { refused(retcode); };
  end(rpc, *key.second, nullptr);
}

void Waits::mark_call(const Descriptor& reply, Done done) {
  if (waits_.contains({mark, &reply})) return vellog(say("重复mark_call:"), messageName(reply));
  begin(mark, reply, std::move(done));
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
}

void Waits::begin(Kind kind, const Descriptor& reply, Done done) {
  const auto giveUp = [this, kind, &reply] {
    vellog(say("服务器请求不回包:"), messageName(reply));
    end(kind, reply, nullptr);
  };
  waits_[{kind, &reply}] = {std::move(done), timers->once(10, giveUp, Timers::Runs::always)};
}

void Waits::end(Kind kind, const Descriptor& reply, const Message* message) {
  const auto wait = waits_.extract({kind, &reply});
  if (wait.empty()) return;
  timers->cancel(wait.mapped().limit);
  if (kind == rpc && veil) veil(false);
  wait.mapped().done(message);  // which may begin the next wait
}
