/*
 * Drives a running game from the place of its server. receive() packs a message and hands it to
 * the router, pass() lets frames go by, and the tests then look at the models, the texts on the
 * screen and the words that Listener has noted. Listener is made only after the game has been
 * played up to its login screen, so it notes nothing of the start. heard() empties its list, so
 * each check sees what came since the one before.
 */
#include <player.pb.h>
#include <system.pb.h>

#include "../support/messageof.h"
#include "config/events.h"
#include "config/opcode.h"
#include "enginewrap/userdefault.h"
#include "message/router.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "play.h"
#include "proxy/callserver.h"
#include "zarn/controller.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

namespace {

struct Listener : BaseController {
  Listener() : BaseController("listener") {
    const auto note = [this](const auto& event, const char* word) {
      on(event, [this, word] { heard.push_back(word); });
    };
    note(Event::EVENT_MANOR_START_PLUNDERED_CD, "raid");
    note(Event::EVENT_GIANT_UPDATE, "giant");
    note(Event::EVENT_ACOUNT_JUDEGE_ISFIRST, "login ends");
    note(Event::EVENT_ALL_DATA_READY_INIT, "game begins");
    note(Event::EVENT_NEWBIE_FIGHT_ENTER, "first battle");
    note(Event::EVENT_MODULE_TO_MANOR_DOOR, "territory");
    // Reads the nick during the event, which shows that the warning comes while the models are
    // still filled.
    on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND,
       [this] { heard.push_back("suspend " + roleModel->GetCurrentRole().nick); });
    // `kind` tells how the operation ended, so an answer is noted as "success 1" or "failure
    // 98765".
    on(opcode::MANOR_BUILDING_UPGRADE, [this](const auto& result, std::string_view kind) {
      heard.push_back(std::string(kind) + " " + std::to_string(result.retcode));
    });
  }
  std::vector<std::string> heard;
};

// The game at its login screen, with the test in the place of the game server.
class Session : public Play {
 protected:
  Session() {
    serve(Json::object());
    // The documents must be served before the game starts and asks for them.
    game_.emplace(options);
    game_->startApp();
    play(*game_);
    listener_.emplace();
  }

  // The fields are written in the text format of protobuf.
  template <class Message>
  static void receive(const std::string& fields = "") {
    router->receive(pbc->pack(messageOf<Message>(fields)));
  }

  // Counts a second as 60 frames: pass(5.5) makes 330.
  void pass(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) game_->frame();
  }
  // The login of a known player: he is marked as no first player before the snapshot arrives.
  // `parts` adds further fields to the same message.
  void enter(const std::string& parts = "") {
    accountModel->SetIsFirstPlayer(false);
    receive<pb::player::Update>(R"(role { nick: "anna" hero { id: 1001 level: 3 } } )" + parts);
  }
  static std::string shown() { return texts(*director->getRunningScene()); }
  std::vector<std::string> heard() { return std::exchange(listener_->heard, {}); }

 private:
  // Declared before the listener, so that it is destroyed after it.
  std::optional<App> game_;
  std::optional<Listener> listener_;
};

}  // namespace

TEST_F(Session, TheSnapshotReachesItsModelsBeforeTheGameBegins) {
  enter("plunder { remain: 30 } giant { star: 2 }");
  pass(5);
  EXPECT_THAT(heard(), ElementsAre("raid", "giant", "login ends", "game begins", "territory"));
  EXPECT_EQ(plunderModel->getPlunderRemain(), 24) << "the territory counts it down";
  EXPECT_EQ(giantModel->GetVo()->star, 2);

  // This snapshot holds only a part. No time remaining announces no raid, and the giant, which is
  // left out, keeps its stars.
  receive<pb::player::Update>("plunder { remain: 0 }");
  pass(5);
  EXPECT_THAT(heard(), ElementsAre("login ends", "game begins")) << "only a login changes the scene";
  EXPECT_EQ(giantModel->GetVo()->star, 2);
}

TEST_F(Session, ANewPlayerGoesToHisFirstBattle) {
  // Does without enter(), which would mark him as a known player and give him a nick.
  receive<pb::player::Update>("role { hero { id: 1003 } }");
  pass(5);
  EXPECT_THAT(heard(),
              testing::AllOf(testing::Contains("first battle"), Not(testing::Contains("territory"))));
}

TEST_F(Session, AReloginWarnsEverybodyAndThenLeavesNothing) {
  // The snapshot doesn't fill these fields, so the test does, to see them emptied.
  accountModel->Accountid = accountModel->token = "anna";
  accountModel->entered = {{.server_id = 1}};
  enter("plunder { remain: 30 } giant { star: 2 } manor { town { silver: 5 } }");
  pass(5);
  // Drops the words of the login, so that the next check sees the warning alone.
  heard();
  accountService->ReLoginHandler();
  // No frame passes before these checks, so the warning and the clearing both happen within
  // ReLoginHandler().
  EXPECT_THAT(heard(), ElementsAre("suspend anna"));
  EXPECT_EQ(roleModel->GetCurrentRole().level, 1);
  EXPECT_EQ(manorModel->allSilver(), 0);
  EXPECT_EQ(plunderModel->getPlunderRemain(), 0);
  EXPECT_EQ(giantModel->GetVo(), nullptr);
  EXPECT_EQ(accountModel->Accountid + accountModel->token, "");
  EXPECT_THAT(accountModel->entered, IsEmpty());
}

TEST_F(Session, AListenerThatThrowsDoesNotStopARelogin) {
  struct Thrower : BaseController {
    explicit Thrower(const char* name, int& heard) : BaseController(name) {
      // Counts before it throws, so a count of 2 proves that the second listener was reached after
      // the first had thrown.
      on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [&heard] { throw zarn::Error(std::to_string(++heard)); });
    }
  };
  int heard = 0;
  const Thrower first("first", heard), second("second", heard);
  enter();
  accountService->ReLoginHandler();
  EXPECT_EQ(heard, 2);
  EXPECT_EQ(roleModel->GetCurrentRole().level, 1);
}

TEST_F(Session, ALoginWithoutAUsableHeroLeadsBack) {
  // The first snapshot names a hero that can't be used, the second has no role at all.
  for (const char* snapshot : {"role { hero { id: 77 } }", "manor {}"}) {
    receive<pb::player::Update>(snapshot);
    pass(1);
    EXPECT_THAT(heard(), IsEmpty());
    EXPECT_THAT(shown(), HasSubstr("角色数据异常"));
    accountService->ReLoginHandler();
    pass(5);
    EXPECT_THAT(shown(), testing::AllOf(HasSubstr("账号登录"), Not(HasSubstr("角色数据异常"))));
    // Drops what the relogin has caused, or the next round would not begin with an empty list.
    heard();
  }
}

TEST_F(Session, ACallEndsOnceHoweverItIsAnswered) {
  std::string story;
  const auto call = [&](auto* owner) {
    return callServer<pb::role::onCreate>(owner, {.send = [&] { story += "sent "; },
                                                  .done = [&](const auto&) { story += "done "; },
                                                  .failed = [&] { story += "failed "; }});
  };
  // The ways a call can end: its own answer with success, its own answer with another code, a
  // general error, and silence for longer than it waits.
  const std::pair<std::function<void()>, const char*> answers[] = {
      {[] { receive<pb::role::onCreate>("retcode: 1"); }, "sent done "},
      {[] { receive<pb::role::onCreate>("retcode: 98765"); }, "sent failed "},
      {[] { receive<pb::system::Error>("retcode: 98765"); }, "sent failed "},
      {[this] { pass(10.5); }, "sent failed "}};
  notify(Event::EVENT_ACCOUNT_HIDE);
  router->waits.isOnline = [] { return true; };
  for (const auto& [answer, expected] : answers) {
    EXPECT_TRUE(call(this));
    // The first call still waits, so the second is refused and sends nothing; the story holds
    // "sent" only once.
    EXPECT_FALSE(call(this));
    answer();
    EXPECT_EQ(std::exchange(story, ""), expected);
  }
  EXPECT_THAT(shown(), HasSubstr("网络中断，请重试"));

  // Nothing else holds this node, so it is gone at the end of the statement while the call still
  // waits. The answer must then run neither callback.
  call(Node::create().get());
  receive<pb::role::onCreate>("retcode: 1");
  EXPECT_EQ(story, "sent ") << "its window is gone";
}

TEST_F(Session, ASessionOfAnEarlierVersionLeavesTheSettings) {
  userDefault->SetStringForKey("accountname", "anna");
  // Showing the account window must move the session from here into protectedStore and leave none
  // behind.
  userDefault->SetStringForKey("session", "old");
  app->sdk_platform = "PLATFORM_IOS";
  notify(Event::EVENT_ACCOUNT_SHOW, {});
  EXPECT_EQ(userDefault->GetStringForKey("session"), "");
  EXPECT_EQ(protectedStore->GetStringForKey("session"), "old");
  EXPECT_THAT(shown(), HasSubstr("anna")) << "one tap from the game";
}

TEST_F(Session, AnswersToOperationsBecomeNotifications) {
  // Listener hears opcode 10 as MANOR_BUILDING_UPGRADE. Of these messages only those with both a
  // retcode and an opcode reach it; the last one, with its code in the opcode, is only shown to
  // the player.
  receive<pb::system::Success>("retcode: 1 opcode: 10");
  receive<pb::system::Success>("retcode: 1");
  receive<pb::system::Error>("opcode: 10");
  receive<pb::system::Error>("retcode: 98765 opcode: 10");
  receive<pb::system::LinkServerFail>("opcode: 43210");
  EXPECT_THAT(heard(), ElementsAre("success 1", "failure 98765"));
  EXPECT_THAT(shown(), HasSubstr("操作失败（98765）\n操作失败（43210）"));
}

TEST_F(Session, TheFirstReasonForANewLoginOutlastsTheScene) {
  enter();
  // Four reasons arrive one after another, and only the text of the first may be seen.
  receive<pb::system::Kick>("retcode: 601");
  receive<pb::system::serviceClose>();
  receive<pb::system::Kick>("retcode: 602");
  router->NetOnClose();
  pass(5);
  const std::string all = shown();
  EXPECT_THAT(all, HasSubstr("anna"));
  EXPECT_THAT(all, HasSubstr("当前服务器正在维护"));
  // The first and the last place are the same, so there is one button and thus one window.
  EXPECT_EQ(all.find("确定"), all.rfind("确定"));
}

TEST_F(Session, AMaintenanceOutlastsScenesAndFurtherNotices) {
  receive<pb::system::Maintain>("remain: 0");
  pass(2);
  EXPECT_THAT(shown(), Not(HasSubstr("维护"))) << "it is no concern of the login";

  enter();
  receive<pb::system::Maintain>(R"(remain: 130 desc: "x")");
  // Of 130 seconds 124.5 remain, and the begun one still counts: 125 is 2 * 60 + 5, shown as
  // 02:05.
  pass(5.5);
  EXPECT_THAT(shown(), testing::AllOf(HasSubstr("anna"), HasSubstr("服务器02:05后维护")));

  receive<pb::system::Maintain>(R"(remain: 0 desc: "x")");
  // Once the maintenance has begun, a later notice with time left must not bring the countdown
  // back.
  receive<pb::system::Maintain>("remain: 30");
  notify(Event::EVENT_ACCOUNT_SHOW_SECENE);
  pass(6);
  EXPECT_THAT(shown(),
              testing::AllOf(HasSubstr("账号登录"), HasSubstr("服务器正在维护中，请稍后再进入游戏。"),
                             Not(HasSubstr("后维护"))));
}
