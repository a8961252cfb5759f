// Whatever the game server says, the game goes on.
#include "config/events.h"
#include "engine/director.h"
#include "message/router.h"
#include "native/connection.h"
#include "played.h"
#include "samples.h"
#include "twist.h"

namespace {

constexpr int kMoment = 20, kSceneChange = 150;  // frames

#define TO_COPY "tap iconTranscriptBtn\ntap copy1002\n"

// From the main screen into a window.
using Way = std::pair<const char*, const char*>;
const Way kWays[] = {{"none", ""},
                     {"hero", "tap iconRoleBtn"},
                     {"bag", "tap iconBagBtn"},
                     {"shop", "tap iconShopBtn"},
                     {"awakening", "tap iconGiantBtn"},
                     {"tasks", "tap iconTaskbtn"},
                     {"mail", "tap iconMailBtn"},
                     {"friends", "tap iconFriendBtn"},
                     {"rankings", "tap iconRankbtn"},
                     {"arena", "tap iconArenaBtn"},
                     {"plunder", "tap iconPlunderBtn"},
                     {"alchemy", "tap main_ziyuan.btnbuysilver"},
                     {"fortress", "tap iconDefenseBtn"},
                     {"map", "tap iconTranscriptBtn"},
                     {"copy", TO_COPY},
                     {"battle", TO_COPY "tap zhandou\nwait joystick.attack 20"}};

struct Messages : Played, testing::WithParamInterface<Way> {
  void open() {
    play("start\nlogin 1003 veteran\n" + std::string(GetParam().second) + "\npass 1");
    scene_ = director->getRunningScene();
  }
  // In the arena, one kind of message starts over a hundred fights. Returning from them is faster than
  // starting the game again.
  void reopen() {
    if (!connection->isOpen() || GetParam().first != std::string_view("arena")) return open();
    notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM);
    play("wait paiming01.tiaozhan");
    scene_ = director->getRunningScene();
  }
  bool isOpen() const { return scene_.lock() == director->getRunningScene() && connection->isOpen(); }

  // Lets a moment pass. A record that is refused for its unknown id is no fault.
  void pass(int frames, const std::string& after) {
    for (; frames > 0; --frames) {
      try {
        client().frame();
      } catch (const std::runtime_error& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr(" not found in ")) << after;
      }
    }
  }

 private:
  std::weak_ptr<Scene> scene_;
};

TEST_P(Messages, MayBeWrongInAnyField) {
  open();
  if (HasFailure()) return;  // without a game every message would be waited for
  std::string last;
  for (const auto& sample : sampleMessages()) {
    const Twists twists(*sample);
    for (int i = 0; i < twists.count(); ++i) {
      if (!isOpen()) {
        pass(kSceneChange, last);
        reopen();
      }
      last = twists.name(i);
      router->receive(pbc->pack(*twists.make(i)));
      pass(1, last);
    }
    pass(kMoment, last);
  }
  play("monkey 0");  // finds the way back to the main screen
}

INSTANTIATE_TEST_SUITE_P(WhileOpen, Messages, testing::ValuesIn(kWays),
                         [](const auto& way) { return way.param.first; });

}  // namespace
