/*
 * Passes chat messages between the server and the rest of the game. The constructor registers a
 * handler for each push: chat lines go to chatModel, notices to the marquee, the chat or a dialog,
 * and energy values to roleModel. The req methods only send and store nothing.
 */
#include "modules/liaotian/liaotian_s.h"

#include <chat.pb.h>

#include "modules/gonggao/events.h"
#include "modules/juese/events.h"
#include "modules/juese/juese_m.h"
#include "modules/liaotian/events.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/liaotian/worldnotice.h"
#include "util/oneline.h"
#include "zarn/facade.h"

namespace {

// The values are compared with the server's display_type, so their order matters. A number outside
// 0 to 3 shows the notice nowhere.
enum DisplayType { kInChatAndMarquee, kInChat, kInMarquee, kInDialog };
constexpr std::size_t kLongestMarquee = 2000;  // characters, which take some minutes

// The type stays message_other and the time empty; ChatModel fills in the time, and for world
// lines also decides the type.
template <class Push>
ChatMessage lineOf(const Push& push) {
  return {.from = push.from(), .nick = push.nick(), .level = push.level(), .content = push.content()};
}

void toMarquee(const std::string& text) {
  notify(Event::EVENT_MODULE_NOTICE_ADD, Notice{{.text = oneLine(text, kLongestMarquee)}});
}

void takeWorldNotice(const pb::chat::WorldNotice& notice) {
  // An achievement that yields no text is dropped without a message.
  if (const auto text = worldNoticeText(notice)) toMarquee(*text);
}

void takeSystemNotice(const pb::chat::SystemNotice& notice) {
  const int type = notice.display_type();
  if (type == kInChatAndMarquee || type == kInChat)
    chatModel->AddMessageData_world({.type = ChatMessage::notice_system, .content = notice.content()});
  // Type 0 passes this test and the one above, so its text appears in both places.
  if (type == kInChatAndMarquee || type == kInMarquee) toMarquee(notice.content());
  if (type == kInDialog) notify(Event::EVENT_CHAT_SYSTEM_DIALOG, notice.content());
}

void takeEnergy(const pb::chat::onUpdateOne& push) {
  if (!push.has_update()) return;
  // Only a field that the push carries overwrites the old value; a missing one must not be taken
  // for 0.
  if (push.update().has_energy()) roleModel->GetCurrentRole().energy = push.update().energy();
  if (push.update().has_buy_energy_times()) roleModel->SetEnerBuyTime(push.update().buy_energy_times());
  notify(Event::EVENT_ROLE_NTF_INFO);
}

}  // namespace

ChatService::ChatService() {
  accept<pb::chat::onSayAll>([](const auto& line) { chatModel->ReceiveWorldMessage(lineOf(line)); });
  accept<pb::chat::onSayOne>([](const auto& line) { chatModel->ReceivePlayerMessage(lineOf(line)); });
  accept<pb::chat::onLoginSayAll>([](const auto& push) {
    // Lines from before the login take the same path as live ones, so each is stamped with its
    // arrival time and sends its own event.
    for (const auto& line : push.info()) chatModel->ReceiveWorldMessage(lineOf(line));
  });
  accept<pb::chat::WorldNotice>(takeWorldNotice);
  accept<pb::chat::onLoginNotice>([](const auto& push) {
    for (const auto& notice : push.notice()) takeWorldNotice(notice);
  });
  accept<pb::chat::SystemNotice>(takeSystemNotice);
  accept<pb::chat::onUpdateOne>(takeEnergy);
}

void ChatService::reqSayAll(const std::string& content) {
  pb::chat::SayAll line;
  line.set_content(content);
  request(line);
}

void ChatService::reqSayOne(int to, const std::string& content) {
  pb::chat::SayOne line;
  line.set_to(to);
  line.set_content(content);
  request(line);
}

void ChatService::SendPlayerMessage(const std::string& content) {
  const auto target = chatModel->GetTalkTarget();
  if (!target) return;
  reqSayOne(*target, content);
  // reqSayOne() keeps nothing, so the player's own line enters the conversation here.
  chatModel->keepSentLine(*target, content);
}
