#include "modules/liaotian/liaotian_s.h"

#include <chat.pb.h>

#include "modules/gonggao/events.h"
#include "zarn/facade.h"

static constexpr int kInChatAndMarquee = 0, kInMarquee = 2;  // where a system notice is shown

ChatService::ChatService() {
  accept<pb::chat::SystemNotice>([](const auto& notice) {
    if (notice.display_type() == kInChatAndMarquee || notice.display_type() == kInMarquee)
      notify(Event::EVENT_MODULE_NOTICE_ADD, Notice{{.text = notice.content()}});
  });
}
