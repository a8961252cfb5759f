// What the mailbox leaves in the models.

#include "config/gevents.h"
#include "modules/beibao/beibao_m.h"
#include "modules/youjian/youjian_m.h"
#include "played.h"
#include "proxy/guide.h"

namespace {

using MailTest = Played;

TEST_F(MailTest, RevengeStoresItsRowOnlyWhenItIsSent) {
  login("veteran");
  // The protection of 600 brings up a question before the revenge. Cancelling it must send nothing
  // and store no row.
  play(
      "server drop plunder.revenge always\nserver set role.protected.remain=600\n"
      "tap iconMailBtn\nwait row1\ndrag 400 100 400 400 0.3\npass 1\n"
      "tap row3.anniu02\ntap \"取消\"\nserver got 0 plunder.revenge");
  EXPECT_FALSE(mailModel->GetRevengeIndex());

  Listener listener;
  listener.on(GEvent::GEVENT_MAIL_REVENGE_BTN.answer, [this](const GuideComponentInfo& info) {
    // The button's parent is noted, as its name tells which row the tutorial would be led to.
    heard.push_back(info.container ? info.container->getParent()->getName() : "");
  });
  notify(GEvent::GEVENT_MAIL_REVENGE_BTN);
  EXPECT_THAT(heard, testing::ElementsAre("row3"));

  // Confirming sends both requests. The index is 3, from row3, and is stored although the server
  // is told to drop every revenge request.
  play(
      "server drop plunder.cancelProtectedForRevenge\ntap row3.anniu02\ntap \"确定\"\npass 0.1\n"
      "server got 1 plunder.cancelProtectedForRevenge\nserver got 1 plunder.revenge rival_id=9043");
  EXPECT_EQ(mailModel->GetRevengeIndex(), 3);
}

TEST_F(MailTest, ARewardReachesTheBag) {
  login("veteran");
  // Compared with the earlier number, so the case does not depend on what the bag holds at first.
  const int before = bagModel->GetPropNum(10101);
  play("tap iconMailBtn\ntap \"邮件\"\ntap \"维护补偿\"\ntap \"领取\"\nwait \"领取成功\"");
  EXPECT_EQ(bagModel->GetPropNum(10101), before + 2);
}

}  // namespace
