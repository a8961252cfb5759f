// The fortress in the running game: what the tutorial gets of it, and a finger that drags at random.
#include "engine/director.h"
#include "engine/input.h"
#include "engine/random.h"
#include "modules/yaosai/interface/editortouch.h"
#include "modules/yaosai/yaosai_m.h"
#include "played.h"
#include "proxy/guide.h"
#include "zarn/format.h"

namespace {

using namespace GEvent;

class FortressTest : public Played {
 protected:
  // The state is put behind the login command as it stands. Returning means that building1 is
  // there, so cases can send events to the fortress at once.
  void open(const std::string& state) {
    play("start\nlogin 1001 " + state + "\ntap iconDefenseBtn\nwait building1");
  }

  // Returns the widget that the game names in answer to a probe, or an empty handle if none is
  // named. The listener lives only as long as this call, so the answer has to arrive while
  // notify() runs.
  static Weak<Node> ask(const ProbeEvent& probe, const std::string& param = "") {
    Weak<Node> widget;
    Listener tutorial;
    tutorial.on(probe.answer, [&widget](const GuideComponentInfo& info) { widget = info.container; });
    notify(probe, {param});
    return widget;
  }
};

}  // namespace

TEST_F(FortressTest, TheTutorialLeadsThroughItByItsProbes) {
  open("veteran");
  // Makes the game take a tutorial as running for the rest of the case.
  gameQueries->isGuiding = [] { return true; };
  std::vector<std::string> reports;
  struct Ears : BaseController {
    explicit Ears(std::vector<std::string>& reports) : BaseController("ears") {
      // Clicks and opened views go into one list, so a step need not say which of the two reports
      // it.
      for (const auto* event : {&GEVENT_CLICK, &GEVENT_OPEN_VIEW})
        on(*event, [&reports](const GuideReport& report) { reports.push_back(report.name); });
    }
  } ears(reports);

  // The order matters: a tap leads to the state in which the next probe finds its widget. The
  // param goes out with the probe, and an empty report means that the step's reports are not
  // checked.
  const struct {
    const ProbeEvent& probe;
    std::string param, report;
  } steps[] = {
      {GEVENT_DEFENSE_BULIDING_BTN, "", "BULIDING_BTN"},
      {GEVENT_DEFENSE_BULIDING_CARD, "2", "BULIDING_CARD2"},
      {GEVENT_DEFENSE_SURE, "", "SURE"},
      {GEVENT_DEFENSE_BULIDING_BTN, "", "BULIDING_BTN"},
      {GEVENT_DEFENSE_BULIDING_BACK, "", ""},
      {GEVENT_DEFENSE_BULIDING, "1009", "BULIDING1009"},
      {GEVENT_DEFENSE_UPGRADE_ENTRY, "", "UPGRADE_ENTRY"},
      {GEVENT_DEFENSE_UPGRADE_BTN, "", "UPGRADE_BTN"},
      {GEVENT_DEFENSE_BULIDING, "1009", "BULIDING1009"},
      {GEVENT_DEFENSE_UPGRADE_COMPLETE, "", "UPGRADE_COMPLETE"},
      {GEVENT_DEFENSE_UPGRADE_COMPLETE_SURE, "", "UPGRADE_COMPLETE_SURE"},
      {GEVENT_DEFENSE_BOX, "", "BULIDING1015"},
      {GEVENT_DEFENSE_DISPATCH_BTN, "", "DISPATCH_BTN"},
      {GEVENT_DEFENSE_BEAST_TAB_BTN, "", "BEAST_TAB_BTN"},
      {GEVENT_DEFENSE_BEAST_CARD, "", "BEAST_CARD"},
      {GEVENT_DEFENSE_BEAST_DISPATCH_BTN, "", "BEAST_DISPATCH_BTN"},
      {GEVENT_DEFENSE_BACK, "", "BACK"},
  };
  for (const auto& [probe, param, report] : steps) {
    const Weak<Node> widget = ask(probe, param);
    ASSERT_TRUE(widget) << report;
    // Cleared after the probe and before the tap, so that what is compared comes from this step's
    // tap.
    reports.clear();
    const Point place = widget->getScreenBox().center();
    play(zarn::format("tap %d %d\npass 0.5", static_cast<int>(place.x), static_cast<int>(place.y)));
    // Exactly one report is allowed. For the card with param "2" it is
    // "OP_GEVENT_DEFENSE_BULIDING_CARD2".
    if (!report.empty()) EXPECT_THAT(reports, testing::ElementsAre("OP_GEVENT_DEFENSE_" + report));
  }
  // The last step has left the fortress, so none of the probes may find a widget now.
  for (const auto& step : steps) EXPECT_FALSE(ask(step.probe, step.param)) << step.report;
}

// The window hides its button in both cases; the controller does not rely on that.
TEST_F(FortressTest, RefusesAnUpgradeBeyondTheCastleOrTheLastLevel) {
  open("midgame");
  // Both events go straight to the controller. Building 3 is refused for the castle's level and
  // building 5 for being at its last one; the first dialog is cancelled before the second event,
  // and no upgrade request may have reached the server.
  notify(Event::EVENT_UPGRADE_BUILD, {fortress::Uid{3}});
  play("see \"城堡等级不足！\"\ntap \"取消\"");
  notify(Event::EVENT_UPGRADE_BUILD, {fortress::Uid{5}});
  play("see \"已达到最高等级，无法升级\"\nserver got 0 defence.upgrade");
}

TEST_F(FortressTest, FollowsWhatNoButtonSends) {
  open("midgame");
  // The level changes by the server's message alone, without a tap.
  play("server say defence.onCostUpgrade monster_id=6 level=3\npass 0.2\nread building6.level = \"Lv.3\"");
  play("tap exitBtn");
  // Sent after the exit, this event has to bring the fortress back by itself.
  notify(Event::EVENT_DEFENCE_TEST);
  play("see building6\nserver got 1 defence.get");
  notify(Event::EVENT_DEFENCE_QUICK_TO_COPY);
  play("wait title2\nnot building6");
}

TEST_F(FortressTest, TheServerAgreesWithWhatRandomDragsLeave) {
  constexpr int kRounds = 6, kDrags = 50;
  open("veteran");
  const auto before = defenceModel->grid().buildings();
  // The fixed seed gives the same drags on each run, so a failure can be repeated.
  Random random(1);
  for (int round = 0; round < kRounds; ++round) {
    // The rounds take the two screens in turn: screen1, screen2, screen1 and so on.
    play(zarn::format("tap screen%d\npass 0.4", round % 2 + 1));
    for (int drag = 0; drag < kDrags; ++drag) {
      const auto picture =
          director->getRunningScene()->find(zarn::format("building%d", random(std::ssize(before))));
      const Point from = picture->getScreenBox().center();
      const auto handlers = Input::handlersAt(from);
      // A building outside the 800 wide view, or one whose touch goes first to something other
      // than an EditorTouch, is skipped. A round can therefore make fewer than 50 drags.
      if (from.x < 0 || from.x > 800 || !std::dynamic_pointer_cast<EditorTouch>(handlers.front())) continue;
      const Point to{static_cast<float>(random(0, 800)), static_cast<float>(random(0, 480))};
      // These calls go straight to the input with no frame between them, unlike the story's own
      // drag command.
      input->tap(from);
      input->begin(0, from);
      input->move(0, to);
      input->end(0, to);
      input->tap({400, 95});  // the ground, which puts back whatever is still lifted
    }
  }
  const auto after = defenceModel->grid().buildings();
  // Without this the case would also pass if no drag had moved anything.
  EXPECT_NE(after, before);
  play("pass 0.2\nserver got 1 defence.get\ntap exitBtn\ntap iconDefenseBtn\nwait building1");
  // The fortress has been left and entered again by now, so the layout must have survived outside
  // the screen that was dragged on.
  EXPECT_EQ(defenceModel->grid().buildings(), after);
}
