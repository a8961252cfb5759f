// What a story cannot write: very long and broken texts, and more lines than the chat keeps.

#include "engine/director.h"
#include "modules/liaotian/liaotian_m.h"
#include "played.h"

namespace {

using ChatTest = Played;

// The newest line stands in row1, so row20 holds 105 - 19 = 86, and anything older has no row.
TEST_F(ChatTest, TheChatWindowListsTheLastTwentyLines) {
  login("veteran");
  for (int line = 1; line <= 105; ++line)
    chatModel->ReceiveWorldMessage({.content = "<" + std::to_string(line) + ">"});
  play(
      "tap chat_chat.open\nread row1.strokelabel2 = \"<105>\"\nscroll customtableview1 row20\n"
      "drag 400 150 400 400 0.2\npass 1\nread row20.strokelabel2 = \"<86>\"\nnot row21");
}

TEST_F(ChatTest, HostileTextsStayInsideTheirWindows) {
  login("veteran");
  std::string text = "%s%n\\n";
  // Even turns add W and odd ones 长, so the text goes on as W长W长 without a blank at which it could
  // be wrapped.
  for (int i = 0; i < 10'000; ++i) text += i % 2 ? "长" : "W";
  const std::string quoted = "\"" + text + "\"";
  // Neither is valid UTF-8: the nick ends inside a three-byte character, and the content starts
  // with an overlong form.
  chatModel->ReceiveWorldMessage({.nick = "\xFF\xE4\xB8", .content = "\xC0\x80\xF8"});
  play("server say chat.onSayAll {\"nick\": " + quoted + ", \"content\": " + quoted +
       "}\n"
       "tap chat_chat.open\npass 0.3\nsee \"%s%n W长\"\ntap closeButton\n"
       "server set mail.onGetSystemMailList {\"list\": [{\"id\": 9, \"send_date\": \"9000000000000000000\", "
       "\"title\": " +
       quoted + ", \"from\": " + quoted + ", \"content\": " + quoted +
       "}]}\n"
       "tap iconMailBtn\ntap \"邮件\"\nwait mail1\npass 0.5\ntap mail1.wenzi01\npass 0.5");
  const auto scene = director->getRunningScene();
  for (const char* name : {"mail1.wenzi01", "mail1.wenzi02", "zhengwen"}) {
    const Rect box = scene->find(name)->getScreenBox();
    // Sideways the whole box must lie within 0 to 800. Of its upright extent only the height is
    // bounded, not the place.
    EXPECT_TRUE(box.x >= 0 && box.x + box.width <= 800 && box.height < 480) << name;
  }
  play("tap \"关闭\"\nsee mail1");
}

}  // namespace
