#pragma once

#include <functional>

#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/callserver.h"
#include "ui/toast.h"
#include "util/descmanager.h"

// What a player reads when a request of an activity window fails.
struct ClaimTexts {
  const char* lost = "获取数据失败";
  const char* refused = "失败";
};

// Sends a request of an activity window and waits for its reply. `failed` asks for what may have changed. The
// `rewards` of a claim are told in toasts, also when the window is closed by then.
template <class Reply>
void callActivity(Node& window, const std::function<void()>& send, std::function<void(const Reply&)> done,
                  const ClaimTexts& texts = {}, const std::function<void()>& failed = nullptr,
                  const std::vector<data::Reward>& rewards = {}) {
  const auto tell = [texts](int status) {
    showAlert({sayFromTable(isWithoutReply(status) ? texts.lost : texts.refused)});
  };
  const auto show = [done = std::move(done), rewards](const Reply& reply) {
    done(reply);
    toastRewards(rewards);
  };
  callServer<Reply>(
      &window,
      {.send = send, .done = show, .failed = failed, .tell = tell, .missed = [rewards](const Reply&) {
         toastRewards(rewards);
       }});
}
