// What the main screen does for other features: each case plays the game and speaks as such a feature would.
#include "config/events.h"
#include "engine/screen.h"
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/beibao_s.h"
#include "modules/chongzhi/events.h"
#include "modules/jiesuo/events.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jingjichang/events.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/events.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/zhanghao/zhanghao_s.h"
#include "played.h"
#include "proxy/guide.h"

namespace {

using testing::ElementsAre;

class MainScreenTest : public Played {
 protected:
  // The request notes "cancel" when its callback runs, so the cases can tell whether and when that
  // happened. The prop matters where the kind is SPEND_PROP.
  SpendRequest shortage(Spend kind, int prop = 0) {
    return {.type = kind, .resource = 500, .cancel = [this] { heard.emplace_back("cancel"); }, .id = prop};
  }
};

TEST_F(MainScreenTest, AShortageIsToldAndCancelledOnALaterFrame) {
  login("newcomer");
  // Prop 10701 is told by its name, while 99 gets the general text for props.
  const struct {
    Spend kind;
    int prop;
    std::string text;
  } cases[] = {{SPEND_JEWEL, 0, "圣石不足"},   {SPEND_ELMENT, 0, "精华不足"},
               {SPEND_MILTARY, 0, "军功不足"}, {SPEND_PROP, 10701, "毒之灵石不足"},
               {SPEND_PROP, 99, "道具不足"},   {SPEND_SILVER, 0, "当前金币不足，无法购买！是否前往炼金？"}};
  for (const auto& [kind, prop, text] : cases) {
    heard.clear();
    notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, shortage(kind, prop));
    // Nothing may be heard while notify() is still the last thing that ran; the callback belongs
    // to a later frame, which the story then lets pass.
    EXPECT_THAT(heard, ElementsAre()) << text;
    play("pass 0.1\nsee \"" + text + "\"");
    EXPECT_THAT(heard, ElementsAre("cancel")) << text;
  }
}

TEST_F(MainScreenTest, MissingDiamondsLeadToTheRechargeAndMissingEnergyNowhere) {
  login("newcomer");
  Listener listener;
  listener.on(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE, [this] { heard.emplace_back("recharge"); });
  // These two kinds get neither a message nor a cancel, so the list is still empty after the
  // frames that would have brought them.
  for (const Spend kind : {SPEND_ENERGY, SPEND_PLUNDER_TOKEN})
    notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, shortage(kind));
  play("pass 0.1\nnot \"不足\"");
  EXPECT_THAT(heard, ElementsAre());

  // Gold opens a dialog. Closing it cancels, and buying cancels as well before it asks for the
  // recharge, hence two cancels in the final list, which is not cleared between the two rounds.
  notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, shortage(SPEND_GOLD));
  play("tap closeButton\npass 0.3");
  EXPECT_THAT(heard, ElementsAre("cancel"));
  notify(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, shortage(SPEND_GOLD));
  play("tap \"购买\"\npass 0.3");
  EXPECT_THAT(heard, ElementsAre("cancel", "cancel", "recharge"));
}

TEST_F(MainScreenTest, ItsDialogsActOnlyByTheirButton) {
  login("newcomer");
  // Makes a callback that notes its word. It keeps just the pointer, which is enough for the
  // literal passed here.
  const auto note = [this](const char* what) { return [this, what] { heard.emplace_back(what); }; };
  // Closing comes first and must add nothing; the single "buy" at the end is from the second
  // round.
  for (const std::string button : {"closeButton", "\"购买\""}) {
    notify(Event::EVENT_GLOBAL_USEGOLD_CONFIRM, {.content = "Shield", .cost = 20, .func = note("buy")});
    play("wait \"Shield\"\ntap " + button + "\ngone \"Shield\"");
  }
  EXPECT_THAT(heard, ElementsAre("buy"));
}

TEST_F(MainScreenTest, TheScreenIsBuiltWhenTheFeatureOfAJumpCloses) {
  login("newcomer");
  // While the feature is open the main screen's buttons are gone. Closing it has to bring back
  // both them and the territory, for the mail as for the world map.
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL);
  play("gone iconRoleBtn\ntap closeButton\nwait iconRoleBtn\nsee territory");
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP);
  play("gone iconRoleBtn\ntap exitBtn\nwait iconRoleBtn\nsee territory");
}

TEST_F(MainScreenTest, TheTutorialFindsTheAwakeningsWidgetsWhileTheyAreThere) {
  login("newcomer");
  using namespace GEvent;
  const std::array probes{GEVENT_GAINT_BACK, GEVENT_GIANT_CONDITION_UP, GEVENT_GIANT_CONDITION_DOWN,
                          GEVENT_GIANT_CONDITION_BACK};
  // Declared outside the loop, so the listeners registered in the first round are still there for
  // the second, which sends the probes again without registering anything.
  Listener listener;
  for (const ProbeEvent& probe : probes) {
    listener.on(probe.answer, [this](const GuideComponentInfo& info) {
      // An answer without a widget is not noted, so the empty list after the first round allows
      // for either no answer or an empty one.
      if (info.container) heard.push_back(info.container->getName());
    });
    notify(probe);
  }
  EXPECT_THAT(heard, ElementsAre());
  play("window awakening\ntap jurenhua.pingjia04");
  for (const ProbeEvent& probe : probes) notify(probe);
  // The first and the last probe both lead to a widget named closeButton, so the name appears
  // twice.
  EXPECT_THAT(heard, ElementsAre("closeButton", "pingjia01", "zipane01", "closeButton"));
}

TEST_F(MainScreenTest, SwitchesAreOnAtOnceAndTheAnimationFollowsTheTap) {
  login("locked");
  Listener listener;
  listener.on(Event::EVENT_FUNC_UNLOCK_ANI,
              [this](const FuncGroup& group) { heard.push_back(std::to_string(group.func)); });
  play("server say func.OnOpenFunc func=101\nwait guide_kaiqi");
  // One message for 101 has switched on 101, 102 and 103 while the animation still waits for a
  // tap. The event that the listener notes must not have come yet.
  for (const int function : {101, 102, 103}) EXPECT_TRUE(funcModel->GetFuncSwitch(function));
  EXPECT_THAT(heard, ElementsAre());

  // Without pictures, or unknown, a group is not announced.
  play(
      "server say func.OnOpenFunc func=104\nserver say func.OnOpenFunc func=999\npass 0.1\ntap 20 240\nnot "
      "guide_kaiqi");
  // 104 and 999 do not wait for the announcement in front of them. 101 arrived first but is noted
  // last, since its event follows the tap.
  EXPECT_THAT(heard, ElementsAre("104", "999", "101"));
  const auto& hero = roleModel->GetCurrentRole();
  // The opened functions include the second skill of the hero's row but not the first, so the
  // login state's lock on the first must remain.
  EXPECT_FALSE(hero.skills.at(hero.row->skill_open[0]).enable);
  EXPECT_TRUE(hero.skills.at(hero.row->skill_open[1]).enable);
}

TEST_F(MainScreenTest, AnnouncementsWaitForTheirPlaceAndOutliveAScene) {
  login("locked");
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE);
  // With the menu hidden the four groups have no place to be announced, so they must queue up and
  // not be lost.
  for (const int group : {112, 114, 117, 120}) notify(Event::EVENT_FUNC_ON_OPEN, {group});
  play("not guide_kaiqi");
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  play("see \"商店\"");
  // The jump comes while the first announcement is on the screen. It has to be shown again in the
  // new scene, and the other three follow in the order of their arrival, one for each tap.
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER);
  play(R"(gone guide_kaiqi
          wait "商店"
          pass 1
          tap 20 240
          see "每日任务"
          pass 0.3
          tap 20 240
          see "史册"
          pass 0.3
          tap 20 240
          see "评星奖励")");
}

TEST_F(MainScreenTest, TheScreenComesBackAfterAJumpThatCutASlideShort) {
  login("newcomer");
  Listener listener;
  listener.on(Event::EVENT_ARENA_MAINPANE_SHOW, [this](const ArenaShow& show) {
    // Turns the event's type into a word; the jump below is expected to arrive with it set.
    heard.emplace_back(show.type ? "from a battle" : "from the screen");
  });
  // The jump follows with no pause after the tap, so the slide that the button starts has not run
  // out.
  play("tap iconMoreBtn");
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM);
  play("pass 3\nnot iconMoreBtn");
  EXPECT_THAT(heard, ElementsAre("from a battle"));
  // After the return the same button has to work again: its slide takes the role button away
  // within the given time.
  play("tap fanhui\nsee iconRoleBtn\ntap iconMoreBtn\ngone iconRoleBtn 1");

  // With the resource flag the bar of resources stays on the screen while the menu's buttons go.
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, {.resource = true});
  play("see main_ziyuan.zuanshishu\nnot iconMoreBtn");
}

TEST_F(MainScreenTest, TheClockCountsDownUntilTheGameIsLeft) {
  login("newcomer");
  // After three seconds 3700 are left, which is one hour, one minute and forty seconds. The badge
  // time starts at 2 and is expected to read 1 by then, not 0.
  plunderModel->SetPlunderCD(3703);
  coliseumModel->SetBadgeRemainTime(2);
  play("pass 3\nread iconPlunderBtnlayer.labelatlas1 = \"1:01:40\"");
  EXPECT_EQ(coliseumModel->GetBadgeRemainTime(), 1);

  // From here on the clock must stand still, so the 5 set after it are still 5 three seconds
  // later.
  accountService->ReLoginHandler();
  plunderModel->SetPlunderCD(5);
  play("pass 3");
  EXPECT_EQ(plunderModel->GetPlunderCD(), 5);
}

TEST_F(MainScreenTest, ARaidOnThePlayerIsCountedDownOnce) {
  login("newcomer");
  Listener listener;
  listener.on(Event::EVENT_PLUNDER_CHECKINGREMAIN_CHANGE, [this] { heard.emplace_back("change"); });
  listener.on(Event::EVENT_PLUNDER_CHECKINGREMAIN_HIDE, [this] { heard.emplace_back("hide"); });
  // Six seconds pass for a countdown of three, so a further change or a second hide would show up
  // in the list.
  play("server say player.Update plunder.remain=3\npass 6");  // its arrival counts the first second
  EXPECT_THAT(heard, ElementsAre("change", "change", "hide"));
}

TEST_F(MainScreenTest, TheMapPansAsFarAsItsZoomSays) {
  login("newcomer");
  const auto map = gameQueries->currentScene()->get<Node>("territory")->getChildren().front();
  // The event switches the zoom, first to 0.68 and then to 1.5. The limit grows with it: -1080 *
  // 0.68 is -734.4, and -1080 * 1.5 is -1620.
  for (const float zoom : {0.68F, 1.5F}) {
    notify(Event::EVENT_MANOR_SCALE);
    // Three drags of 600 make 1800, more than the larger limit of 1620, so the map ends at its
    // limit and not where the finger left it.
    for (int drag = 0; drag < 3; ++drag) play("drag 700 170 100 170 0.05\npass 0.6");
    EXPECT_FLOAT_EQ(map->getPosition().x, -1080 * zoom);
  }
}

TEST_F(MainScreenTest, UsingPropsTellsWhatTheyBrought) {
  login("newcomer");
  play(R"(server set bag.OnGet {"items": [{"id": 10101, "num": 5}]}
          pass 0.1)");
  EXPECT_EQ(bagModel->GetPropNum(10101), 5);
  // Three of five are used, which leaves two. The second request asks for three again, and its
  // refusal must leave those two in the bag.
  bagService->reqUseProp(10101, 3);
  play("wait \"+金币6000\"");
  bagService->reqUseProp(10101, 3);
  play("wait \"使用不成功\"");
  EXPECT_EQ(bagModel->GetPropNum(10101), 2);
}

TEST_F(MainScreenTest, TheTutorialFindsItsWidgets) {
  login("newcomer");
  using namespace GEvent;
  Listener listener;
  for (const ProbeEvent& probe :
       {GEVENT_MAIN_DEFENSE, GEVENT_MAIN_COPY, GEVENT_MAIN_MAIL, GEVENT_MAIN_RESOURCE_SILVER,
        GEVENT_MAIN_RESOURCE_JEWEL, GEVENT_MANOR_ACTIVITY, GEVENT_MAIN_ROLE, GEVENT_MAIN_PLUNDER,
        GEVENT_MAIN_SHOP, GEVENT_GAINT_ENTRY}) {
    listener.on(probe.answer, [this](const GuideComponentInfo& info) {
      // A missing widget, or one without width, is noted as an empty name, so it keeps its place
      // in the list and the comparison shows which probe it was.
      heard.push_back(info.container && info.width > 0 ? info.container->getName() : "");
    });
    // Each probe is sent right after its listener is added, so the names come in the order of the
    // probes.
    notify(probe);
  }
  EXPECT_THAT(heard, ElementsAre("iconDefenseBtn", "iconTranscriptBtn", "iconMailBtn", "subpane1", "subpane2",
                                 "gongren", "iconRoleBtn", "iconPlunderBtn", "iconShopBtn", "iconGiantBtn"));
}

TEST_F(MainScreenTest, WithEverythingOpenItTakesFewDrawCalls) {
  login("veteran");
  // Red points, a friend count, protection and a chat line are added to the veteran's state, so
  // that more is on the screen when the calls are counted.
  play(
      "server set redpoint.Redpoints id_list=[1001,1007]\nserver set role.friend=3 "
      "role.protected.remain=5000\nserver say chat.onSayAll nick=Ann content=hello\npass 1.2");
  // The number is read after this picture has been drawn and is also recorded in the test's
  // report, where a slow rise below the limit of 30 can be seen.
  screen->picture();
  RecordProperty("draw_calls", screen->renderer().drawCalls());
  EXPECT_LT(screen->renderer().drawCalls(), 30);
}

}  // namespace
