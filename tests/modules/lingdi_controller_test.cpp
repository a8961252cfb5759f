/*
 * Runs the territory's controller, service and models in a simulated game world and drives them by
 * events and taps. The fixture opens every function, pushes a castle and shows the map, while the
 * router's request hook counts what would go to the server. Guide plays the tutorial: it asks by a
 * probe event where a widget is, taps there and records the steps that the game reports. The tests
 * cover the layout of the map, its timer, the start of the tutorial, a guided upgrade and the
 * return from the star-up window.
 */
#include <gmock/gmock.h>
#include <system.pb.h>

#include "../proxy/world.h"
#include "config/events.h"
#include "config/opcode.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/interface/map/buildingfigure.h"
#include "modules/lingdi/lingdi_c.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lingdi/upgradeflows.h"
#include "modules/yindao/events.h"
#include "proxy/sceneproxy.h"

using namespace GEvent;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::Not;

namespace {

// Follows the player as the tutorial does, and taps where it is told that a widget is.
struct Guide : BaseController {
  Guide() : BaseController("guide") {
    for (const auto& report : {GEVENT_CLICK, GEVENT_OPEN_VIEW})
      on(report, [this](const GuideReport& step) { steps.push_back(step.name); });
  }

  // The answer has to arrive while notify is still running, since it is returned right after. It
  // is emptied first, so a probe that gets no reply yields a null container and not the widget of
  // the previous call.
  GuideComponentInfo ask(const ProbeEvent& probe, const std::string& param = "") {
    on(probe.answer, [this](const GuideComponentInfo& info) { answer = info; });
    answer = {};
    notify(probe, {param});
    return answer;
  }

  void tap(const ProbeEvent& probe, const std::string& param = "") {
    const GuideComponentInfo widget = ask(probe, param);
    // A failed assertion leaves only this function; the test that called it goes on.
    ASSERT_TRUE(widget.container) << probe.name.text;
    // A widget on the map has its x in the middle already, so half the width is added only to the
    // others, whose x is 0.
    const bool onMap = widget.x != 0;  // placed by its feet
    input->tap(widget.container->toScreen(
        {widget.x + (onMap ? 0 : widget.width / 2), widget.y + widget.height / 2}));
    // Gives the game time to handle the tap before the next probe is sent.
    GameWorld::frames(10);
  }

  GuideComponentInfo answer;
  std::vector<std::string> steps;
};

struct TerritoryMap : testing::Test, GameWorld {
  TerritoryMap() : GameWorld(640) {
    owner.make<ManorModel>();
    owner.make<RoleModel>();
    owner.make<FuncModel>();
    owner.make<ManorService>();
    owner.make<UpgradeFlows>();
    owner.make<ManorController>();
    router->RequestServer = [this](const std::string& frame) {
      if (frame == pbc->pack(pb::system::Ping())) {
        // Pings are kept out of the count, so the tests can compare requests with exact numbers
        // however many frames they run.
        router->orders.clear();  // all are answered
      } else {
        ++requests;
      }
    };
    for (const ManorNames& names : kManors) funcModel->SetFuncSwitch(names.function);
    // The castle's data has to be there before the map is shown.
    pushCastle(0);
    notify(Event::EVENT_MANOR_SHOW);
    frames(1);
  }

  static void pushCastle(int remain) {
    pb::manor::Update push;
    push.mutable_town()->set_level(1);
    push.mutable_town()->set_silver(3000);
    push.mutable_town()->set_remain(remain);
    manorModel->Update(push);
  }

  int requests = 0;
};

}  // namespace

TEST_F(TerritoryMap, NoTwoBuildingsOverlapAndEachHasItsAnimation) {
  std::vector<Rect> boxes;
  for (const ManorNames& names : kManors) {
    if (!siteOf(names.building)) continue;
    const Rect box = newBuildingFigure(names.building)->getBoundingBox();
    // Each box is compared with those before it, which covers every pair once.
    for (const Rect& other : boxes) EXPECT_FALSE(box.meets(other)) << names.key;
    EXPECT_TRUE(skeletons->find(siteOf(names.building)->figure)->has(animationOf(names.building)))
        << names.key;
    boxes.push_back(box);
  }
  // Entries without a site are skipped above, so this makes sure that the loop really looked at
  // twelve buildings.
  EXPECT_EQ(boxes.size(), 12U);
}

TEST_F(TerritoryMap, OneLoopRunsHoweverOftenItIsShown) {
  // The fixture has already shown the map once, so its loop is part of this number. A show that
  // added a second loop would raise it.
  const std::size_t running = timers->count();
  for (const auto& event : {Event::EVENT_MANOR_HIDE, Event::EVENT_MANOR_RESHOW, Event::EVENT_MANOR_SHOW,
                            Event::EVENT_GLOBAL_SYSTEM_SUSPEND, Event::EVENT_MANOR_SHOW})
    notify(event);
  frames(1);
  EXPECT_EQ(timers->count(), running);
}

TEST_F(TerritoryMap, TheTutorialBeginsAfterAFightThatTookItsTurn) {
  struct Listener : BaseController {
    Listener() : BaseController("listener") {
      on(Event::EVENT_GUIDE_INIT, [this] { ++begun; });
    }
    int begun = 0;
  } tutorial;
  // The listener above must exist before the events are sent, or it would miss a beginning.
  roleModel->SetNodeId(5);
  notify(Event::EVENT_GLOBAL_SYSTEM_SUSPEND);
  notify(Event::EVENT_MANOR_SHOW);  // after a login
  const auto change = [] {
    sceneProxy->ReplaceScene({.initScene = [] { return sceneProxy->CreateScene(SCENE_NAME_MAINGAME); },
                              .onInitView = [] { notify(Event::EVENT_MANOR_SHOW); }});
    // Leaves enough frames for the scene to be replaced and for its onInitView to show the map.
    frames(300);
  };
  change();
  EXPECT_EQ(tutorial.begun, 1);
  change();
  // The counter still holds the 1 from before: a second change of scene must not begin the
  // tutorial again.
  EXPECT_EQ(tutorial.begun, 1);
}

TEST_F(TerritoryMap, TheTutorialCanLeadThroughAnUpgrade) {
  Guide guide;
  gameQueries->isGuiding = [] { return true; };
  Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  hero.level = 5;
  hero.gold = 5;
  EXPECT_EQ(guide.ask(GEVENT_MANOR_JEWEL).inEyes, 0);
  EXPECT_EQ(guide.ask(GEVENT_MANOR_HEROALTAR).inEyes, 2);
  // The castle's window isn't open yet, so there is no button to point at.
  EXPECT_FALSE(guide.ask(GEVENT_TOWN_UPGRADE_BTN, "Castle").container);

  const auto upgradeCastle = [&] {
    guide.tap(GEVENT_MANOR_TOWN);
    guide.tap(GEVENT_TOWN_UPGRADE_BTN, "Castle");
    frames(120);
  };
  hero.cur_activity = 0;
  upgradeCastle();
  // With cur_activity at 0 the tap on the button must not be reported as a step, or the tutorial
  // would move on without an upgrade.
  EXPECT_THAT(guide.steps, Not(Contains(EndsWith("UPGRADE_BTNCastle"))));
  // The list at the end is compared as a whole, so the steps of the refused attempt have to go.
  guide.steps.clear();

  hero.cur_activity = 1;
  upgradeCastle();
  EXPECT_EQ(requests, 1);  // the mark of one second asks for no finish
  // Stands in for the server's reply: the castle now has 300 seconds left, and the window can
  // offer to finish at once.
  pushCastle(300);
  guide.tap(GEVENT_MANOR_TOWN);
  guide.tap(GEVENT_MANOR_UPGRADE_COMPLETE, "Castle");
  guide.tap(GEVENT_MANOR_UPGRADE_COMPLETE_SURE);
  EXPECT_EQ(requests, 2);
  // The tap on the last button has sent its request, but its step is still missing. It becomes the
  // sixth only when the success below arrives.
  EXPECT_EQ(guide.steps.size(), 5U);
  notify(opcode::MANOR_QUICKENUPGRADE, {}, "success");
  EXPECT_THAT(guide.steps,
              ElementsAre("OP_GEVENT_MANOR_BULIDINGCastle", "OP_GEVENT_MANOR_BULIDING_UPGRADE_BTNCastle",
                          "OP_GEVENT_MANOR_UPGRADE_BACKCastle", "OP_GEVENT_MANOR_BULIDINGCastle",
                          "OP_GEVENT_MANOR_UPGRADE_COMPLETECastle", "OP_GEVENT_MANOR_UPGRADE_COMPLETE_SURE"));
}

TEST_F(TerritoryMap, TheStarUpWindowReturnsToWhoeverOpenedIt) {
  int returned = 0;
  notify(Event::EVENT_ROLE_TO_ADV, {.unshow = true, .append = [&] { ++returned; }});
  notify(Event::EVENT_MANOR_HIDE);
  sceneProxy->GetCurrentScene()->get<LiteFrame>("manor_advanced")->ToClose();
  notify(Event::EVENT_MANOR_REFLESH);
  frames(120);
  // Hiding the map, closing the window and refreshing the map could each lead back to the caller,
  // but the callback must run exactly once.
  EXPECT_EQ(returned, 1);
}

TEST_F(TerritoryMap, TheCastleHasAPictureOfWhateverItUnlocks) {
  // Goes through all entries, including those that have no site on the map.
  for (const ManorNames& names : kManors) {
    const std::string picture = manorModel->GetCastleUnLockImg({.kind = names.server});
    EXPECT_TRUE(spriteFrames->check(picture)) << picture;
  }
}
