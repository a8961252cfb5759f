/*
 * Checks how events travel from a sender to listeners, first through the global notify and the
 * controllers, then through single subject objects. Listeners append a line to a shared list, and
 * a test compares that list with the expected order after sending. Delivery is synchronous, so the
 * list is complete when notify or Dispatch returns. Much of the checking concerns changes made in
 * the middle of a delivery: listeners that are added, removed or destroyed by the listener now
 * running.
 */
#include <gmock/gmock.h>

#include "zarn/controller.h"
#include "zarn/model.h"
#include "zarn/subject.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Prize {
  // The default matters: an event sent without a body reaches its listeners with a count of 0.
  int count = 0;
};
constexpr zarn::Event<Prize> PRIZE{"Event.PRIZE"};
constexpr zarn::Event<> BELL{"Event.BELL"};
// The hide event has the name of the show event with SHOW replaced by HIDE in both places.
// toggleWindow is handed the show event alone and the hide listeners still hear, so the names of a
// pair have to keep matching.
constexpr zarn::Event<Prize> EQUIP_SHOW{"Event.SHOW_EQUIP_SHOW"};
constexpr zarn::Event<> EQUIP_HIDE{"Event.HIDE_EQUIP_HIDE"};
constexpr zarn::Event<> SKILL_SHOW{"Event.SKILL_SHOW"};
constexpr zarn::Event<> SKILL_HIDE{"Event.SKILL_HIDE"};
// The number 15 and the text "15" must stay different keys, although they print alike.
constexpr zarn::Event<zarn::OpcodeResult> UPGRADE{15};
constexpr zarn::Event<zarn::OpcodeResult> UPGRADE_AS_TEXT{"15"};

class NotifyTest : public testing::Test {
 protected:
  // A controller whose listeners each test chooses.
  struct Controller : BaseController {
    explicit Controller(const char* name) : BaseController(name) {}
    using BaseController::closeWindow;
    using BaseController::on;
    using BaseController::toggleWindow;
  };

  NotifyTest() { owner.make<zarn::Facade>(); }

  // Makes a listener that takes no arguments, which suits events of whatever body type. The line
  // is copied into it, because it outlives this call.
  auto log(std::string line) {
    return [this, line] { heard.push_back(line); };
  }
  // Empties the list while handing it over, so that an expectation sees what was heard since the
  // last one.
  std::vector<std::string> take() { return std::exchange(heard, {}); }

  Owner owner;
  std::vector<std::string> heard;
};

TEST_F(NotifyTest, ListenersHearInTheOrderOfTheirControllersAndWithWhatWasSent) {
  Controller first("first"), second("second");
  // The controller named second registers first and is therefore heard first, although it was
  // constructed later.
  second.on(PRIZE, [this](const Prize& prize) { heard.push_back("second " + std::to_string(prize.count)); });
  first.on(PRIZE, [this](const Prize& prize, std::string_view kind) {
    heard.push_back("first " + std::to_string(prize.count) + " " + std::string(kind));
  });
  first.on(PRIZE, log("first again"));
  notify(PRIZE, {.count = 3}, "data");
  EXPECT_THAT(take(), ElementsAre("second 3", "first 3 data", "first again"));
  // Without a body and a kind, listeners get a default Prize and the kind "nil".
  notify(PRIZE);
  EXPECT_THAT(take(), ElementsAre("second 0", "first 0 nil", "first again"));
  notify(BELL);
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(NotifyTest, ACodeAndItsTextAreTwoNames) {
  Controller controller("controller");
  controller.on(UPGRADE,
                [this](const zarn::OpcodeResult&, std::string_view kind) { heard.emplace_back(kind); });
  notify(UPGRADE_AS_TEXT, {}, "failure");
  notify(UPGRADE, {.opcode = 15, .retcode = 1}, "success");
  EXPECT_THAT(take(), ElementsAre("success"));
}

TEST_F(NotifyTest, WhatAListenerTellsIsHeardBeforeTheNextListener) {
  Controller controller("controller");
  // The nested notify runs to its end before the outer one goes on, which puts "bell" ahead of
  // "prize". The listener added here is not part of the delivery already under way.
  controller.on(PRIZE, [this, &controller] {
    notify(BELL);
    controller.on(PRIZE, log("came too late"));
  });
  controller.on(PRIZE, log("prize"));
  controller.on(BELL, log("bell"));
  notify(PRIZE);
  EXPECT_THAT(take(), ElementsAre("bell", "prize"));
}

TEST_F(NotifyTest, AnErrorEndsTheCallAndAWrongBodyIsOne) {
  Controller controller("controller");
  controller.on(BELL, [] { throw zarn::Error("broken"); });
  controller.on(BELL, log("after the error"));
  EXPECT_THROW(notify(BELL), zarn::Error);
  // Registers under the name of PRIZE but with an int as its body, so sending a Prize to it
  // throws.
  controller.on(zarn::Event<int>("Event.PRIZE"), [](int) {});
  EXPECT_THROW(notify(PRIZE, {}), zarn::Error);
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(NotifyTest, AControllerThatIsGoneHearsNothingAndATakenNameIsAnError) {
  Controller controller("controller");
  auto leaving = std::make_unique<Controller>("leaving");
  // Destroys its own controller while that controller's listener is running. The delivery has to
  // cope with this and skip the second listener of the same controller.
  leaving->on(BELL, [&leaving] { leaving.reset(); });
  leaving->on(BELL, log("leaving"));
  EXPECT_THROW(Controller("controller"), zarn::Error);
  controller.on(BELL, log("controller"));
  notify(BELL);
  notify(BELL);
  EXPECT_THAT(take(), ElementsAre("controller", "controller"));
}

TEST_F(NotifyTest, OneWindowIsOpenAtATime) {
  Controller controller("controller"), other("other");
  controller.on(EQUIP_SHOW,
                [this](const Prize& prize) { heard.push_back("equip " + std::to_string(prize.count)); });
  controller.on(EQUIP_HIDE, log("no equip"));
  controller.on(SKILL_SHOW, log("skill"));
  controller.on(SKILL_HIDE, log("no skill"));

  // The open window is shared by the controllers. Opening the skill window from other first hides
  // the equip window, and controller can then close what other opened.
  controller.toggleWindow(EQUIP_SHOW, {.count = 2});
  EXPECT_THAT(take(), ElementsAre("equip 2"));
  other.toggleWindow(SKILL_SHOW);
  EXPECT_THAT(take(), ElementsAre("no equip", "skill"));
  controller.toggleWindow(SKILL_SHOW);
  EXPECT_THAT(take(), ElementsAre("no skill"));
  controller.toggleWindow(SKILL_SHOW);
  // Without an event the window is forgotten silently: no hide is heard, and the next toggle shows
  // the window again instead of closing it.
  controller.closeWindow();
  controller.toggleWindow(SKILL_SHOW);
  EXPECT_THAT(take(), ElementsAre("skill", "skill"));
  // With a hide event the listeners are told. Nothing is open afterwards, so the toggle without an
  // event does nothing.
  controller.closeWindow(SKILL_HIDE);
  controller.toggleWindow();
  EXPECT_THAT(take(), ElementsAre("no skill"));
}

TEST_F(NotifyTest, ANewLoginClearsTheModelsInTheirOrder) {
  struct Model : BaseModel {
    explicit Model(std::function<void()> onClear) : onClear(std::move(onClear)) {}
    void clear() override { onClear(); }
    std::function<void()> onClear;
  };
  Model role(log("role")), bag(log("bag"));
  { Model gone(log("gone")); }
  // The model in the inner scope is already destroyed and must have left the list by itself.
  appFacade->clearModels();
  EXPECT_THAT(take(), ElementsAre("role", "bag"));
}

class SubjectTest : public NotifyTest {};

TEST_F(SubjectTest, ListenersByNameComeBeforeThoseOfEveryEvent) {
  subject pane, outer;
  // Registered without an event, this listener gets whatever pane dispatches and passes it on to
  // outer. It comes first in time but is heard after the listeners by name.
  pane.AddListener(&outer, [&outer](const zarn::Notification& event) { outer.Dispatch(event); });
  outer.AddListener(this, PRIZE, [this](const Prize& prize) {
    heard.push_back("passed on " + std::to_string(prize.count));
  });
  pane.AddListener(this, PRIZE, log("replaced"));
  // The same owner and event as the line above, so this listener replaces that one. The next line
  // differs in its owner and is added beside it.
  pane.AddListener(this, PRIZE, log("prize"));
  pane.AddListener(&pane, PRIZE, log("prize again"));
  pane.Dispatch(PRIZE, {.count = 4});
  EXPECT_THAT(take(), ElementsAre("prize", "prize again", "passed on 4"));
  // Removes the test's listeners from pane alone; its listener on outer stays, hence "passed on 0"
  // below.
  pane.RemoveListener(this);
  pane.Dispatch(PRIZE);
  EXPECT_THAT(take(), ElementsAre("prize again", "passed on 0"));
  pane.RemoveAllListeners();
  pane.Dispatch(PRIZE);
  EXPECT_THAT(take(), IsEmpty());
}

TEST_F(SubjectTest, AListenerMayRemoveItselfOrCloseTheScreen) {
  auto pane = std::make_unique<subject>();
  // Their values are unused: the addresses serve as three distinct owners.
  int a = 0, b = 0, c = 0;
  pane->AddListener(&a, BELL, [this, &pane, &a] {
    heard.push_back("once");
    pane->RemoveListener(&a);
  });
  // Deletes the subject in the middle of its own Dispatch, which then has to stop without calling
  // the third listener.
  pane->AddListener(&b, BELL, [this, &pane] {
    heard.push_back("close");
    pane.reset();
  });
  pane->AddListener(&c, BELL, log("too late"));
  pane->Dispatch(BELL);
  EXPECT_THAT(take(), ElementsAre("once", "close"));
}

}  // namespace
