// The world map where a story cannot see it: what is drawn, what is recorded, and what others rely on.
#include "config/events.h"
#include "engine/screen.h"
#include "isolated/versions.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/shared/deploybar.h"
#include "modules/shijieditu/events.h"
#include "modules/yongbing/yongbing_m.h"
#include "played.h"
#include "proxy/guide.h"
#include "util/sound.h"

namespace {

class WorldmapTest : public Played {
 protected:
  // Waits until the map's exit button is there, then a little longer, before a test looks at
  // nodes.
  void openMap(const std::string& state) {
    play("start\nlogin 1001 " + state + "\ntap iconTranscriptBtn\nwait exitBtn\npass 0.2");
  }
  // Looks into the running scene directly, so it also finds what a story would not see. It gives
  // null for an unknown name.
  static std::shared_ptr<Node> find(const std::string& name) {
    return gameQueries->currentScene()->find(name);
  }
};

TEST_F(WorldmapTest, BuildsPagesAroundTheViewAndTakesFewDrawCalls) {
  openMap("veteran");
  EXPECT_TRUE(find("copy1144") && find("copy2036") && find("copy3012") && find("copy4012"));
  // Holding the page keeps its memory in use, so a page that was built anew could not get the same
  // address and pass for this one below.
  const auto third = find("block3");
  EXPECT_TRUE(third);
  EXPECT_FALSE(find("block4"));

  // The finger stays down after moving 400 to the left, which holds the map between two pages
  // while it is measured.
  play("tap rightBtn\nfinger 1 down 700 430\nfinger 1 move 300 430\npass 0.1");  // two pages are in view
  EXPECT_EQ(find("block3"), third);
  EXPECT_FALSE(find("block6"));
  // Draws this position, so that the calls counted next include both pages.
  screen->picture();
  RecordProperty("draw_calls", screen->renderer().drawCalls());
  EXPECT_LT(screen->renderer().drawCalls(), 30);
}

TEST_F(WorldmapTest, AFirstWinIsCelebratedBeforeTheNextCopyTakesTaps) {
  openMap("midgame");
  play("tap copy1022\nwait zhandou\ntap closeButton");
  notify(Event::EVENT_WORLDMAP_EXIT);
  play("gone title2");
  // Stands in for a battle: the win is put into the model first, and only then is the completion
  // announced, so whoever hears of it finds the new state.
  pb::copy::onUpdateResult win;
  win.set_copy_id(1022);
  win.add_difficult(1);
  copyModel->InsertCopy(win);
  notify(Event::EVENT_COPY_COMPLETE, {1022});
  sound->stopMusic();  // as the result does
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP);
  play("wait title2\nsee flyingstar\nwait banner.words\nnot copy1023");
  EXPECT_TRUE(audio->isMusicPlaying());
  // While the celebration runs, a touch on the copy just won opens nothing. Once copy1023 is there
  // it takes taps like any other.
  play("touch copy1022\nnot zhandou\nwait copy1023\npass 0.6\ntap copy1023\nwait zhandou\nnot unlock");
  // Opening the map a second time must not repeat the celebration.
  play("tap closeButton\ntap exitBtn\ntap iconTranscriptBtn\nwait title2\nnot flyingstar");
}

TEST_F(WorldmapTest, TheTutorialsFrameLiesOnTheDeploySlots) {
  openMap("veteran");
  play("tap copy1001\nwait zhandou");
  GuideComponentInfo answer;
  Listener tutorial;
  tutorial.on(GEvent::ON_GEVENT_COPY_DEPLOY_MER_BTN, [&](const GuideComponentInfo& info) { answer = info; });
  for (const std::string slot : {"1", "3"}) {
    notify(GEvent::GEVENT_COPY_DEPLOY_MER_BTN, {slot});
    ASSERT_TRUE(answer.container);
    // The answer gives a place within its container. Moved by 150 and 30 and taken to the screen,
    // it must meet the origin of the slot. Both slots are tried, so an answer left over from slot
    // 1 would be too far from slot 3.
    const Point corner = answer.container->toScreen({answer.x + 150, answer.y + 30});
    EXPECT_LT((corner - find("slot" + slot)->toScreen({})).length(), 0.1);
  }
}

TEST_F(WorldmapTest, ProbesFindTheirWidgetsAndNothingForANumberWithoutOne) {
  openMap("veteran");
  // Sends a probe and tells whether an answer with a container came. The answer has to come during
  // notify(), since the listener is gone when this returns. No answer and an answer without a
  // container both count as nothing found.
  const auto finds = [](const ProbeEvent& probe, const std::string& param = "") {
    bool found = false;
    Listener tutorial;
    tutorial.on(probe.answer,
                [&](const GuideComponentInfo& info) { found = static_cast<bool>(info.container); });
    notify(probe, {param});
    return found;
  };
  using namespace GEvent;
  EXPECT_TRUE(finds(GEVENT_WORLD_MAP_COPY, "1001") && finds(GEVENT_WORLD_MAP_START, "1"));
  EXPECT_TRUE(finds(GEVENT_WORLD_MAP_BACK) && finds(GEVENT_WORLD_MAP_SWITCH_COPY_BTN));
  // The map has widgets for 1001 and for box 1, but none for these numbers, and the probe must not
  // answer with some other widget.
  EXPECT_FALSE(finds(GEVENT_WORLD_MAP_COPY, "1145") || finds(GEVENT_WORLD_MAP_START, "12"));

  play("tap starbox1.baoxiang\nwait tiaojian01");
  EXPECT_TRUE(finds(GEVENT_COPY_EVALUATE_RESOURCE) && finds(GEVENT_COPY_EVALUATE_BACK));
  EXPECT_TRUE(finds(GEVENT_COPY_EVALUATE_REWARD, "3"));
  EXPECT_FALSE(finds(GEVENT_COPY_EVALUATE_REWARD, "4"));

  play("tap closeButton\ntap copy1001\nwait zhandou");
  EXPECT_TRUE(finds(GEVENT_COPY_FIGHT_BTN) && finds(GEVENT_COPY_HANGUP_BTN) && finds(GEVENT_HANGUP_BACK));
  play("tap zipane.guaji\nwait guaji.guaji");
  EXPECT_TRUE(finds(GEVENT_HANGUP_SURE));
  // With the window for guaji open, the fight button beneath it is no longer offered, and the
  // result's button does not exist yet.
  EXPECT_FALSE(finds(GEVENT_COPY_FIGHT_BTN) || finds(GEVENT_HANGUP_RESULT_OK_BTN));
}

TEST_F(WorldmapTest, ARaiderWhomTheServerHasNotAcceptedStaysAtHome) {
  openMap("veteran");
  const auto bar = std::make_shared<DeployBar>(TYPE_COYP_PLUNDER);
  gameQueries->currentScene()->addChild(bar, 100);
  Listener host;
  // Plays the part of the window that holds the bar: the bar shows a choice only when its host
  // hands the slot back to it.
  host.on(Event::EVENT_DEPLOY_ONGETDM, [&](const DeploySlot& slot) { bar->RefreshDeploy(slot); });
  const std::string choose =
      "tap slot1\ntap \"铁锅老樊\"\ntap \"确定\"\nwait \"是否花费选择佣兵上阵\"\ntap \"确定\"\n";

  // A refusal must leave the model as it was, even though the player has agreed to pay.
  play("server refuse deploy.deployMercenary 30\n" + choose + "pass 0.5");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
  // The answer takes 9 seconds. After 7 the raider is still not recorded, and only when his icon
  // appears in the slot does the model name him.
  play("server slow deploy.deployMercenary 9\n" + choose + "pass 7");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
  play("wait slot1.roleicon");
  EXPECT_EQ(mercenaryModel->GetPlunderDeployFirst(), 6);
  // Taking him out again empties the slot and the model at once, without telling the server.
  play("tap slot1\nnot slot1.roleicon\nserver got 0 deploy.delDeployInfo");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
  // Whichever of the two messages is lost, the withdrawal reaches the server and the player is not
  // bothered with a network error.
  for (const std::string lost : {"deploy.delDeployInfo", "mercenary.getMercenaryList"}) {
    play("server drop " + lost);
    bar->dismissWithdrawn();
    play("pass 8\nserver got 1 deploy.delDeployInfo type=2\nnot \"网络中断，请重试\"");
  }

  const std::string spirit = "tap slot3\ntap \"毒之精灵\"\ntap textbutton1\n";
  play("server refuse deploy.deploySprite 30\n" + spirit + "tap \"确定\"\npass 0.5");
  play("server got 1 deploy.deploySprite type=2");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployThird());
  // With no silver in either store, the choice ends before the question about the price, and
  // nothing is sent.
  play("server set manor.town.silver=0 manor.silver_repository.store=0\npass 0.2\n" + spirit);
  play("pass 0.3\nnot \"是否花费选择精灵上阵?\"\nserver got 0 deploy.deploySprite");
}

TEST_F(WorldmapTest, ExtraPacksAreCheckedAndRecordedUnderTheirOwnKey) {
  play(R"(server extras 3
          server conf {"1.4": {"addition": {"extra.2": {"md5": "00000000000000000000000000000000"}}}}
          start
          login 1001 veteran)");
  // The main version is kept for comparison, because extra packs must never change it.
  const std::string main = get_current_version();
  play("tap iconTranscriptBtn\ntap textbutton1\nwait \"重试\"\ntap closeButton\nwait iconTranscriptBtn");
  // The second pack has the wrong checksum, so the chain stops there and the first stays recorded
  // as the last good one.
  EXPECT_EQ(get_current_res_version(), "extra.1");

  // Killed in the middle of the third.
  play("stop\nserver fresh\nserver extras 3\nserver slow package.extra.3 30\nstart\nlogin 1001 veteran");
  // The third pack would take 30 seconds, so stopping after 5 leaves it unfinished. After the
  // restart the record names the second, and the download goes on to the third from there.
  play(
      "tap iconTranscriptBtn\ntap textbutton1\npass 5\nsee \"资源下载中...\"\nstop\nserver "
      "mend\nstart\nlogin");
  EXPECT_EQ(get_current_res_version(), "extra.2");
  EXPECT_EQ(get_current_version(), main);
  play("tap iconTranscriptBtn\ntap textbutton1\nwait \"更新完成\"\ntap textbutton1\nwait title1");
  EXPECT_EQ(get_current_res_version(), "extra.3");
  EXPECT_EQ(get_current_version(), main);
}

TEST_F(WorldmapTest, AChainOfPacksThatLoopsCanBeTriedAgainOnceItIsMended) {
  // The second pack names the first as its successor, which would never end. The loop has to show
  // up as a failure with a retry button, and the same button must work once the successor is null,
  // without a restart.
  play(R"(server extras 2
          server conf {"1.4": {"addition": {"extra.2": {"next": "extra.1"}}}}
          start
          login 1001 veteran
          tap iconTranscriptBtn
          tap textbutton1
          wait "重试"
          server conf {"1.4": {"addition": {"extra.2": {"next": null}}}}
          tap textbutton1
          wait "更新完成")");
  EXPECT_EQ(get_current_res_version(), "extra.2");
}

}  // namespace
