// What a story cannot write or cannot see: very long and broken texts, and what the mailbox leaves in the
// model.

#include "config/gevents.h"
#include "engine/director.h"
#include "modules/beibao/beibao_m.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/youjian/youjian_m.h"
#include "played.h"
#include "proxy/guide.h"

namespace {

using SocialScreens = Played;

// Of 105 lines the window keeps 20, newest first: row 1 shows 105 and row 20 shows 105 - 19 = 86.
TEST_F(SocialScreens, TheChatWindowListsTheLastTwentyLines) {
  login("veteran");
  for (int line = 1; line <= 105; ++line)
    chatModel->ReceiveWorldMessage({.content = "<" + std::to_string(line) + ">"});
  play(
      "tap chat_chat.open\nread row1.strokelabel2 = \"<105>\"\nscroll customtableview1 row20\n"
      "drag 400 150 400 400 0.2\npass 1\nread row20.strokelabel2 = \"<86>\"\nnot row21");
}

TEST_F(SocialScreens, HostileTextsStayInsideTheirWindows) {
  login("veteran");
  // The backslash and n stay two characters here and become a line break when read as JSON. The
  // story later looks for a blank in that place.
  std::string text = "%s%n\\n";
  // Narrow and wide letters alternate without a blank, so the text offers no word gap for
  // wrapping.
  for (int i = 0; i < 10'000; ++i) text += i % 2 ? "长" : "W";
  const std::string quoted = "\"" + text + "\"";
  // These bytes are not valid UTF-8: the nick, for one, ends in the middle of a three-byte letter.
  // They go straight into the model, past the server.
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
    // Across, the box must lie within the 800 units of the screen; for the height only the size is
    // checked, not the place.
    const Rect box = scene->find(name)->getScreenBox();
    EXPECT_TRUE(box.x >= 0 && box.x + box.width <= 800 && box.height < 480) << name;
  }
  play("tap \"关闭\"\nsee mail1");
}

TEST_F(SocialScreens, RevengeStoresItsRowOnlyWhenItIsSent) {
  login("veteran");
  // With protection remaining, revenge first asks for confirmation. Cancelling it must send
  // nothing and leave the index at 0.
  play(
      "server drop plunder.revenge always\nserver set role.protected.remain=600\n"
      "tap iconMailBtn\nwait row1\ndrag 400 100 400 400 0.3\npass 1\n"
      "tap row3.anniu02\ntap \"取消\"\nserver got 0 plunder.revenge");
  EXPECT_FALSE(mailModel->GetRevengeIndex());

  Listener listener;
  listener.on(GEvent::GEVENT_MAIL_REVENGE_BTN.answer, [this](const GuideComponentInfo& info) {
    // A missing container is noted as empty text, so the comparison below fails readably instead
    // of crashing.
    heard.push_back(info.container ? info.container->getParent()->getName() : "");
  });
  // No frame runs between this and the check, so the answer has to come within notify itself.
  notify(GEvent::GEVENT_MAIL_REVENGE_BTN);
  EXPECT_THAT(heard, testing::ElementsAre("row3"));

  // Confirming sends two requests. The first is dropped by the server, the second must still
  // arrive, and the index then names the tapped row.
  play(
      "server drop plunder.cancelProtectedForRevenge\ntap row3.anniu02\ntap \"确定\"\npass 0.1\n"
      "server got 1 plunder.cancelProtectedForRevenge\nserver got 1 plunder.revenge rival_id=9043");
  EXPECT_EQ(mailModel->GetRevengeIndex(), 3);
}

TEST_F(SocialScreens, ARewardReachesTheBag) {
  login("veteran");
  // The count is compared with the one before, so the test doesn't depend on what the bag holds at
  // first.
  const int before = bagModel->GetPropNum(10101);
  play("tap iconMailBtn\ntap \"邮件\"\ntap \"维护补偿\"\ntap \"领取\"\nwait \"领取成功\"");
  EXPECT_EQ(bagModel->GetPropNum(10101), before + 2);
}

TEST_F(SocialScreens, ANewLoginClosesTheFriendsWindow) {
  login("veteran");
  // The friends window is open when the connection closes. After the second login it must be gone,
  // while its button must still open it afresh.
  play(
      "tap iconFriendBtn\nwait friend_friend\nserver close\ntap \"确定\"\nlogin\nnot friend_friend\n"
      "see chat_chat.open\ntap iconFriendBtn\nwait \"[0/20]\"");
}

}  // namespace
