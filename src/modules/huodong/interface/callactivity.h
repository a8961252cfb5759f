#pragma once

#include <functional>

#include "proxy/callserver.h"
#include "ui/toast.h"
#include "zarn/say.h"

// What a player reads when a request of an activity window fails.
struct ClaimTexts {
  const char* lost = "获取数据失败";
  const char* refused = "失败";
};

// Sends a request of an activity window and waits for its reply. `failed` asks for what may have changed.
template <class Reply>
void callActivity(Node& window, const std::function<void()>& send, std::function<void(const Reply&)> done,
                  const ClaimTexts& texts = {}, const std::function<void()>& failed = nullptr) {
  const auto tell = [texts](int status) {
    showAlert({say(isWithoutReply(status) ? texts.lost : texts.refused)});
  };
  callServer<Reply>(&window, {.send = send, .done = std::move(done), .failed = failed, .tell = tell});
}
