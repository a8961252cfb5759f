#include <copy.pb.h>
#include <gmock/gmock.h>
#include <guide.pb.h>
#include <manor.pb.h>

#include <fstream>

#include "../proxy/world.h"
#include "../support/temporaryfolder.h"
#include "config/events.h"
#include "config/zorder.h"
#include "engine/label.h"
#include "modules/fuben/fuben_m.h"
#include "modules/jiesuo/events.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/xitong/events.h"
#include "modules/yindao/events.h"
#include "modules/yindao/probes.h"
#include "modules/yindao/shared/narration.h"
#include "modules/yindao/yindao_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "proxy/guide.h"
#include "proxy/sceneproxy.h"

using namespace GEvent;
using testing::ElementsAre;

// Declared outside the unnamed namespace, because inside it this would name a different function
// with no definition.
void makeYindao(Owner& game);

namespace {

// A screen with one widget, which stands for the castle.
struct Screen : GuidedController {
  Screen() : GuidedController("screen") {
    // Until build() has run, the answer is an empty pointer, which tells the tutorial that the
    // widget is not there.
    onProbe(GEVENT_MANOR_TOWN, [this] {
      ++asked;
      return castle;
    });
  }

  void build() {
    const auto widget = Node::create();
    widget->setContentSize({100, 80});
    widget->setPosition(700, 380);
    sceneProxy->GetCurrentScene()->addChild(widget);
    // The scene owns the widget and the screen merely watches it.
    castle = widget;
  }

  Weak<Node> castle;
  int asked = 0;
};

struct Tutorial : testing::Test, GameWorld {
  Tutorial() {
    owner.make<RoleModel>();
    owner.make<ManorModel>();
    owner.make<CopyModel>();
    owner.make<FuncModel>();
    owner.make<MercenaryModel>();
    // Comes after the models, since steps depend on copies, functions, mines and coins.
    makeYindao(owner);
    screen = std::make_unique<Screen>();
    router->RequestServer = [this](std::string_view frame) {
      pb::guide::FinishNode finish;
      // An empty message packs to nothing but the header, so its size tells how many bytes to
      // strip from the frame before parsing.
      EXPECT_TRUE(finish.ParseFromString(std::string(frame.substr(pbc->pack(finish).size()))));
      passed.push_back(finish.node());
    };
    sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
    frames(1);
  }

  void useScript(const std::string& steps) {
    std::filesystem::create_directories(patch / "resource/data");
    std::ofstream(patch / "resource/data/guide.json") << steps;
    // The patch folder is searched first, so this guide.json hides the shipped one.
    files->insertSearchPath(patch);
  }
  // Acts like a login: the server's record goes into the role model, then the event starts the
  // tutorial. Reports of an earlier run are dropped first, so passed holds those of this run.
  void resume(int recorded) {
    passed.clear();
    roleModel->SetNodeId(recorded);
    notify(Event::EVENT_GUIDE_INIT);
    frames(1);
  }
  static void setGoldMine(int level, int remain) {
    pb::manor::Update push;
    // Fills silver_mineral in spite of the method's name. Level 0 with a remain above 0 is a mine
    // still under construction.
    push.mutable_silver_mineral()->set_level(level);
    push.mutable_silver_mineral()->set_remain(remain);
    manorModel->Update(push);
  }
  static int step() { return guideModel->GetCurrentNode() ? guideModel->GetCurrentNode()->id : 0; }
  static std::shared_ptr<Node> find(const char* path) { return director->getRunningScene()->find(path); }

  const TemporaryFolder patch;
  // Members are destroyed before base classes, so the screen goes while the world it listens in
  // still exists.
  std::unique_ptr<Screen> screen;
  std::vector<int> passed;
};

}  // namespace

TEST_F(Tutorial, ResumesAfterTheRecordedStepAndSkipsWhatIsDone) {
  // A record of 5 normally leads to 6. A finished mine leads on to 19 and one under construction
  // to 13, with the steps between reported as passed. A record of 1 starts at 1 itself, and 9 goes
  // back to 7 without a report.
  const struct {
    int recorded, mineLevel, mineRemain, step;
    std::vector<int> passed;
  } cases[] = {{1, 0, 0, 1, {}},
               {5, 0, 0, 6, {}},
               {5, 1, 0, 19, {6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18}},
               {5, 0, 9, 13, {6, 7, 8, 9, 10, 11, 12}},
               {9, 0, 0, 7, {}},
               {14, 1, 0, 19, {15, 16, 17, 18}}};
  for (const auto& one : cases) {
    // The mine must be set first, because resuming already decides what to skip.
    setGoldMine(one.mineLevel, one.mineRemain);
    resume(one.recorded);
    EXPECT_EQ(step(), one.step) << one.recorded;
    EXPECT_EQ(passed, one.passed) << one.recorded;
  }
}

TEST_F(Tutorial, DoesNotAskForACopyThatWasWonEarly) {
  resume(53);
  EXPECT_EQ(step(), 54);
  pb::copy::onUpdateResult win;
  win.set_copy_id(1002);
  win.add_difficult(1);
  // With the copy won, the steps from 54 to 61 have nothing left to ask, so the tutorial goes on
  // to 62.
  copyModel->InsertCopy(win);
  resume(53);
  EXPECT_EQ(step(), 62) << "he is in the territory already";

  // Forgetting the copy brings 54 back, so the second jump to 62 can come only from the opened
  // function.
  copyModel->clear();
  resume(53);
  EXPECT_EQ(step(), 54);
  funcModel->InsertFunc(109);
  resume(53);
  EXPECT_EQ(step(), 62) << "the smithy opens with that copy";
}

TEST_F(Tutorial, ATapReportsEveryStepThatItJumpsOver) {
  resume(4);
  // The mine starts while step 5 is already showing. The condition is looked at when the tap ends
  // that step, so 5 is reported along with 6 to 12.
  setGoldMine(0, 30);
  input->tap({10, 10});
  EXPECT_EQ(step(), 13);
  EXPECT_THAT(passed, ElementsAre(5, 6, 7, 8, 9, 10, 11, 12));
}

TEST_F(Tutorial, ExplanationsAreSkippedByQuickTaps) {
  resume(1);
  for (int tap = 1; tap <= 2; ++tap) {
    input->tap({10, 10});
    // Six frames between the taps must be enough for the next explanation to accept one.
    frames(6);
    EXPECT_EQ(step(), 1 + tap);
  }
}

TEST_F(Tutorial, EndsWhenTheServerSaysSoOrTheNextAccountHasNoStep) {
  // Resuming after 273 shows 274, the last step. The tap reports it and removes the catcher, but
  // the game counts as guided until the server answers.
  resume(273);
  input->tap({10, 10});
  frames(30);
  EXPECT_THAT(passed, ElementsAre(274));
  EXPECT_TRUE(gameQueries->isGuiding());
  EXPECT_FALSE(find("guide_catcher")) << "the reply is still on its way";
  // An answer of 0 means that there is no further step.
  notify(Event::EVENT_GUIDE_ON_FINISH_NODE, {0});
  EXPECT_FALSE(gameQueries->isGuiding());

  // Starts the tutorial again, since the checks below would prove nothing if it had already ended.
  resume(1);
  appFacade->clearModels();
  resume(0);
  EXPECT_FALSE(gameQueries->isGuiding());
  EXPECT_FALSE(find("guide_catcher"));
}

TEST_F(Tutorial, AStepWaitsForItsGroupToBeOpenedAndAnnounced) {
  screen->build();
  resume(3);
  EXPECT_FALSE(find("guide_catcher"));
  // Opening the function is not enough. Its announcement still covers the screen, and the step
  // appears once that is hidden.
  funcModel->InsertFunc(101);
  notify(Event::EVENT_FUNC_SHOW, {101});
  frames(30);
  EXPECT_FALSE(find("guide_catcher"));
  notify(Event::EVENT_FUNC_HIDE, {101});
  frames(1);
  EXPECT_EQ(screen->asked, 1) << "bubble and frame share one answer";

  // The castle stands near the upper right corner, where the bubble has little room. It must stay
  // within 800 by 480 and still not cover the frame.
  const Rect bubble = find("guide.bubble")->getScreenBox();
  EXPECT_LE(bubble.right(), 800);
  EXPECT_LE(bubble.top(), 480);
  EXPECT_FALSE(bubble.meets(find("guide.frame")->getParent()->getScreenBox()));
}

TEST_F(Tutorial, FindsAWidgetThatIsBuiltLaterAndHidesUnderAWindow) {
  useScript(R"([{"id": 1, "note": "", "way": 2, "animation": [5]}])");
  resume(1);
  EXPECT_FALSE(find("guide.frame"));
  // The first look found nothing, so the widget has to be noticed by a later one, within 15
  // frames.
  screen->build();
  frames(15);
  EXPECT_TRUE(find("guide.frame")->getParent()->isVisible());

  const auto window = Node::create();
  // The priority layer, together with a place high above the scene, makes this node count as a
  // window. The frame is kept and merely hidden.
  window->addChild(PriorityLayer::create());
  sceneProxy->GetCurrentScene()->addChild(window, 10001);
  frames(1);
  EXPECT_FALSE(find("guide.frame")->getParent()->isVisible());
}

TEST_F(Tutorial, AsksForHelpBeforeAWidgetThatThePlayerCantPayAndPointsAtItOnceHeCan) {
  // Step 2 costs 300 silver and the player gets 200, so he can't finish it yet.
  useScript(R"([{"id": 1, "note": "", "way": 1},
                {"id": 2, "note": "", "way": 2, "animation": [5], "needs": [["silver", 0, 300]]}])");
  const auto setCoins = [](int coins) {
    pb::manor::Update push;
    push.mutable_town()->set_silver(coins);
    manorModel->Update(push);
  };
  setCoins(200);
  resume(1);
  input->tap({10, 10});
  // While the widget is missing there is no call for help, however long it takes.
  frames(240);
  EXPECT_THAT(passed, ElementsAre(1)) << "he does not stand before it";

  screen->build();
  // With the widget there but the coins short, step 1 is reported again instead of showing the
  // frame. That repeats at intervals until he can pay.
  frames(120);
  EXPECT_FALSE(find("guide.frame"));
  EXPECT_THAT(passed, ElementsAre(1, 1));
  frames(300);
  EXPECT_THAT(passed, ElementsAre(1, 1, 1));
  setCoins(300);
  frames(15);
  EXPECT_TRUE(find("guide.frame"));
}

// Some servers answer each report with the step after it.
TEST_F(Tutorial, ReportsEachStepOnceWhateverTheServerAnswers) {
  setGoldMine(1, 0);
  resume(5);
  // The vector may grow during notify, so the loop uses an index and asks for the size each time.
  // The limit of 100 ends it if each answer should cause a new report.
  for (std::size_t answered = 0; answered < passed.size() && answered < 100; ++answered)
    notify(Event::EVENT_GUIDE_ON_FINISH_NODE, {passed[answered] + 1});
  // Steps 6 to 18 are 13 reports. The answers 7 to 19 that follow must add none.
  EXPECT_EQ(passed.size(), 13);
  EXPECT_EQ(step(), 19);
}

TEST_F(Tutorial, GoesOnWhereThePlayerHasTheWidgetBeforeHim) {
  useScript(R"([{"id": 1, "note": "", "way": 2, "animation": [5]},
                {"id": 2, "note": "", "way": 1, "stage": 1, "roll_back": 1},
                {"id": 3, "note": "", "way": 2, "stage": 1, "roll_back": 1, "op_event": ["A"], "animation": [7]},
                {"id": 4, "note": "", "way": 2, "stage": 1, "roll_back": 1, "animation": [7]}])");
  screen->build();
  resume(1);
  // The server moves the tutorial to step 3, whose widget no one here provides. Step 1 has its
  // widget on the screen, so after a while the tutorial returns to it by roll_back.
  notify(Event::EVENT_GUIDE_ON_FINISH_NODE, {3});
  frames(60);
  EXPECT_EQ(step(), 3) << "he may still be on his way";
  frames(100);
  EXPECT_EQ(step(), 1);
}

TEST_F(Tutorial, AnExplanationWaitsUnderAWindowThatOpensOverIt) {
  const auto open = [] {
    const auto window = Node::create();
    window->addChild(PriorityLayer::create());
    sceneProxy->GetCurrentScene()->addChild(window, ZORDER_MANOR);
    return window;
  };
  // A window that is already open when the step begins doesn't hide it. The one opened later does,
  // until it is removed.
  open();  // which the step may explain
  resume(1);
  EXPECT_TRUE(find("guide")->isVisible());
  const auto shop = open();
  frames(1);
  EXPECT_FALSE(find("guide")->isVisible());
  shop->removeFromParent();
  frames(1);
  EXPECT_TRUE(find("guide")->isVisible());
}

TEST_F(Tutorial, GoesBackOnlyWithinAStageAndNeverOnTo168ByAReport) {
  // A report must equal op_event and struct joined, so "A" does nothing at step 165 and "A1" ends
  // it. Step 167 has a roll_back but no stage, and so it stays where it is when the manor is
  // entered.
  useScript(R"([{"id": 165, "note": "", "way": 2, "op_event": ["A"], "struct": "1"},
                {"id": 166, "note": "", "way": 2, "op_event": ["B"], "stage": 165, "roll_back": 165},
                {"id": 167, "note": "", "way": 2, "op_event": ["C"], "roll_back": 165},
                {"id": 168, "note": "", "way": 2}])");
  const auto report = [](const char* name) { return [name] { notify(GEVENT_CLICK, {name}); }; };
  // Keeps a copy of the event, because the closure runs long after this call has returned.
  const auto tell = [](const zarn::Event<>& event) { return [event] { notify(event); }; };
  // Each entry acts on the step that the one before it left. Leaving the copy goes back to 165,
  // but after a revival 166 stays, even when a pane closes.
  const std::pair<std::function<void()>, int> walk[] = {{report("A"), 165},
                                                        {report("A1"), 166},
                                                        {tell(Event::EVENT_SYSTEM_PANE_CLOSE), 165},
                                                        {report("A1"), 166},
                                                        {tell(GEVENT_GO_TO_LAST_NODE), 165},
                                                        {report("A1"), 166},
                                                        {report("OP_GEVENT_COPY_EXIT_COPY"), 165},
                                                        {report("A1"), 166},
                                                        {report("OP_GEVENT_COPY_RELIVE"), 166},
                                                        {tell(Event::EVENT_SYSTEM_PANE_CLOSE), 166},
                                                        {report("B"), 167},
                                                        {tell(GEVENT_ENTER_MANOR), 167},
                                                        {report("C"), 167}};
  resume(164);
  for (const auto& [act, expected] : walk) {
    act();
    // Stops at the first mismatch, since the rest of the walk builds on this step.
    ASSERT_EQ(step(), expected) << "after " << passed.size() << " reports";
  }
  // Step 167 has been reported but not left. The server's answer is what moves the tutorial on to
  // 168.
  EXPECT_EQ(passed.back(), 167);
  notify(Event::EVENT_GUIDE_ON_FINISH_NODE, {168});
  EXPECT_EQ(step(), 168);
}

TEST_F(Tutorial, SurvivesAPatchWhoseJumpsFormARing) {
  // An empty condition has nothing that could fail, so 1 jumps to 2 and 2 back to 1. Reaching the
  // check at all shows that the jumping ends.
  useScript(R"([{"id": 1, "note": "", "way": 2, "jump_condition": [[]], "jump_node": [2]},
                {"id": 2, "note": "", "way": 2, "jump_condition": [[]], "jump_node": [1]}])");
  resume(1);
  EXPECT_NE(step(), 0);
}

TEST(TutorialTargets, SomeAnswersAreAdjusted) {
  const GuideComponentInfo info{300, 200, 120, 100};
  // The town's box moves by 60 to the left and 10 down and keeps its size. The skill text gets
  // another size too, and the last one is passed through unchanged.
  EXPECT_EQ(makeTarget(ON_GEVENT_MANOR_TOWN.name.text, info).box, (Rect{240, 190, 120, 100}));
  EXPECT_EQ(makeTarget(ON_GEVENT_SKILL_OP_DESC.name.text, info).box, (Rect{680, 425, 180, 60}));
  EXPECT_EQ(makeTarget(ON_GEVENT_MAIN_COPY.name.text, info).box, (Rect{300, 200, 120, 100}));
}

TEST_F(Tutorial, ACaptionIsTypedByWholeCharactersAndEndsOnce) {
  int ended = 0;
  // The characters take two, three and one bytes, so typing byte by byte would show a broken one
  // in between.
  black_word::newGuide({.text = "é灯a", .func = [&] { ++ended; }});
  frames(26);
  EXPECT_EQ(director->getRunningScene()->get<Label>("caption")->getString(), "é灯");
  // 102 frames in all: the caption stays for a while after its last character, and the callback
  // waits for that.
  frames(76);
  EXPECT_EQ(ended, 0);
  frames(12);
  EXPECT_EQ(ended, 1);

  black_word::newGuide({.text = "一", .func = [&] { ++ended; }});
  // A new caption ends the one still running, whose callback runs at once and takes the count from
  // 1 to 2.
  black_word::newGuide({.text = "二", .func = [&] { ++ended; }});
  EXPECT_EQ(ended, 2);
  input->tap({10, 10});
  // Long enough for both the tap and the normal end to take effect, yet the callback may run just
  // once.
  frames(200);
  EXPECT_EQ(ended, 3);
}
