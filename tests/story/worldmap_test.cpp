// The world map where a story cannot see it: what is drawn, what is recorded, and what others rely on.
#include <gmock/gmock.h>
#include <unistd.h>

#include <fstream>

#include "config/events.h"
#include "engine/screen.h"
#include "isolated/versions.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/shared/deploybar.h"
#include "modules/shijieditu/events.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/guide.h"
#include "story.h"

namespace {

namespace fs = std::filesystem;

struct Listener : BaseController {
  Listener() : BaseController("listener") {}
  using BaseController::on;
};

class WorldmapTest : public testing::Test {
 protected:
  WorldmapTest() { fs::create_directories(folder_); }
  ~WorldmapTest() override { fs::remove_all(folder_); }

  void play(const std::string& lines) {
    std::ofstream(folder_ / "worldmap.story") << lines;
    EXPECT_EQ(story_.play(folder_ / "worldmap.story").value_or(""), "");
  }
  void openMap(const std::string& state) {
    play("start\nlogin 1001 " + state + "\ntap iconTranscriptBtn\nwait exitBtn\npass 0.2");
  }
  static std::shared_ptr<Node> find(const std::string& name) {
    return gameQueries->currentScene()->find(name);
  }

  const fs::path folder_ = fs::temp_directory_path() / ("worldmap_test" + std::to_string(::getpid()));
  Story story_{{.pictures = folder_}};
};

TEST_F(WorldmapTest, BuildsPagesAroundTheViewAndTakesFewDrawCalls) {
  openMap("veteran");
  EXPECT_TRUE(find("copy1144") && find("copy2036") && find("copy3012") && find("copy4012"));
  const auto third = find("block3");
  EXPECT_TRUE(third);
  EXPECT_FALSE(find("block4"));

  play("tap rightBtn\nfinger 1 down 700 430\nfinger 1 move 300 430\npass 0.1");  // two pages are in view
  EXPECT_EQ(find("block3"), third);
  EXPECT_FALSE(find("block6"));
  screen->picture();
  RecordProperty("draw_calls", screen->renderer().drawCalls());
  EXPECT_LT(screen->renderer().drawCalls(), 30);
}

TEST_F(WorldmapTest, AFirstWinIsCelebratedBeforeTheNextCopyTakesTaps) {
  openMap("midgame");
  play("tap copy1022\nwait zhandou\ntap closeButton");
  notify(Event::EVENT_WORLDMAP_EXIT);
  pb::copy::onUpdateResult win;
  win.set_copy_id(1022);
  win.add_difficult(1);
  copyModel->InsertCopy(win);
  notify(Event::EVENT_COPY_COMPLETE, {1022});
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP);
  play("wait title2\nsee flyingstar\nwait banner.words\nnot copy1023");
  play("touch copy1022\nnot zhandou\nwait copy1023\npass 0.6\ntap copy1023\nwait zhandou\nnot unlock");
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
    const Point corner = answer.container->toScreen({answer.x + 150, answer.y + 30});
    EXPECT_LT((corner - find("slot" + slot)->toScreen({})).length(), 0.1);
  }
}

TEST_F(WorldmapTest, ARaiderWhomTheServerHasNotAcceptedStaysAtHome) {
  openMap("veteran");
  const auto bar = std::make_shared<DeployBar>(TYPE_COYP_PLUNDER);
  gameQueries->currentScene()->addChild(bar, 100);
  Listener host;
  host.on(Event::EVENT_DEPLOY_ONGETDM, [&](const DeploySlot& slot) { bar->RefreshDeploy(slot); });
  const std::string choose =
      "tap slot1\ntap \"铁锅老樊\"\ntap \"确定\"\nwait \"是否花费选择佣兵上阵\"\ntap \"确定\"\n";

  play("server refuse deploy.deployMercenary 30\n" + choose + "pass 0.5");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
  play("server slow deploy.deployMercenary 9\n" + choose + "pass 7");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
  play("wait slot1.roleicon");
  EXPECT_EQ(mercenaryModel->GetPlunderDeployFirst(), 6);
  play("tap slot1\nnot slot1.roleicon\nserver got 0 deploy.delDeployInfo");
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
}

TEST_F(WorldmapTest, ExtraPacksAreCheckedAndRecordedUnderTheirOwnKey) {
  play(R"(server extras 3
          server conf {"1.4": {"addition": {"extra.2": {"md5": "00000000000000000000000000000000"}}}}
          start
          login 1001 veteran)");
  const std::string main = get_current_version();
  play("tap iconTranscriptBtn\ntap textbutton1\nwait \"重试\"\ntap closeButton\nwait iconTranscriptBtn");
  EXPECT_EQ(get_current_res_version(), "extra.1");

  play("stop\nserver fresh\nserver extras 3\nstart\nlogin 1001 veteran");
  EXPECT_EQ(get_current_version(), main);
  play("tap iconTranscriptBtn\ntap textbutton1\nwait \"更新完成\"\ntap textbutton1\nwait title1");
  EXPECT_EQ(get_current_res_version(), "extra.3");
  EXPECT_EQ(get_current_version(), main);
}

TEST_F(WorldmapTest, AChainOfPacksThatLoopsCanBeTriedAgainOnceItIsMended) {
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
