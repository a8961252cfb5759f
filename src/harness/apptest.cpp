/*
 * Starts the app in one of several test views and lets keys change what the view shows.
 * EVENT_TESTING_APP opens the view that app->view names, with config_ as its input. Viewer keys
 * edit or reload config_, and a view marked `restarts` is then opened again with it. Apart from
 * that, window_ names a window that opens once, after the account has led on to the main screen.
 */
#include "harness/apptest.h"

#include "battle/events.h"
#include "battle/keycommands.h"
#include "config/build.h"
#include "config/events.h"
#include "engine/input.h"
#include "harness/fixedaccount.h"
#include "harness/layouts/workbench.h"
#include "harness/testbattle.h"
#include "harness/testcode.h"
#include "harness/testinputs.h"
#include "harness/viewers.h"
#include "harness/windows.h"
#include "modules/jingjichangzhandou/events.h"
#include "modules/juexing/events.h"
#include "modules/lueduo/events.h"
#include "modules/yaosai/events.h"
#include "modules/zhandou/events.h"
#include "modules/zhanghao/events.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"

namespace {

constexpr double kMainScreenSettles = 1;  // seconds, in which its first requests are answered

void openDungeon(const TestConfig& config) {
  notify(Event::EVENT_FIGHT_ENTER_DIRECTLY, testinputs::GetFightInfo(config));
}

// The arena makes its own battle, of the hero that is now in the model.
void openArena(const TestConfig& config) {
  // Has to run before the event, which carries no fight data of its own.
  testinputs::GetArenaInfo(config);
  notify(Event::EVENT_ARENA_FIGHT_ENTER_DIRECTLY);
}

void openRaid(const TestConfig& config) {
  notify(Event::EVENT_PLUNDER_FIGHT_TEST, testinputs::GetTestPlunderInfo(config));
}

// The unnamed parameter is there to match View::open.
void openFortress(const TestConfig&) {
  sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  notify(Event::EVENT_DEFENCE_TEST);
}

// Player data is loaded before the scene runs, and the resources before the event asks for the
// pane. "juexing" is loaded whatever config.modules lists.
void openAwakening(const TestConfig& config) {
  testinputs::loadTestPlayer(config);
  sceneProxy->RunWithScene(SCENE_NAME_MAINGAME);
  for (const std::string& module : config.modules) resourceProxy->LoadResourceByModule(module);
  resourceProxy->LoadResourceByModule("juexing");
  notify(Event::EVENT_GIANT_SHOW);
}

constexpr struct View {
  std::string_view name;
  void (*open)(const TestConfig&);
  // Where this is false, keys still change config_, but the view on the screen stays as it is.
  bool restarts = false;  // by the keys and gestures of its battle
} kViews[] = {
    {"main", [](const TestConfig&) { notify(Event::EVENT_START_APP); }},
    {"fiexed_account", [](const TestConfig&) { fixedAccount(); }},
    {"map_viewer", openDungeon, true},
    {"plunder_viewer", openRaid, true},
    {"arena_viewer", openArena},
    {"battle_viewer",
     [](const TestConfig&) {
       openTestBattle({.monsters = {1003, 1002, 1007}});
     }},
    {"defence_viewer", openFortress},
    {"pane_viewer", openAwakening},
    {"ui_viewer", [](const TestConfig&) { openWorkbench(); }},
    {"ani_viewer", [](const TestConfig&) { showEffectAnimation(); }},
    {"vo_viewer", [](const TestConfig&) { logBuildingRecord(); }},
    {"common_viewer", [](const TestConfig&) { showStrokeLabels(); }},  // last: it stands for unknown names
};

// The search leaves out the last entry, so a miss returns the iterator to that entry. The result
// can therefore always be dereferenced, and a new view has to be added above the last one.
const View& chosenView() { return *std::ranges::find(kViews, std::end(kViews) - 1, app->view, &View::name); }

}  // namespace

// The configuration is read once here and again only on readFilesAgain. The view is looked up when
// the event arrives, not now.
AppTest::AppTest() : BaseController("apptest"), config_(TestConfig::read()), window_(app->window) {
  input->onKey = KeyCommands::outsideBattle;
  on(Event::EVENT_TESTING_APP, [this] { chosenView().open(config_); });
  on(Event::EVENT_ACCOUNT_TO_MAIN, [this] { openNamedWindow(); });
  on(Event::EVENT_BATTLE_VIEWER_KEY, [this](const ViewerKey& key) { answerKey(key.code); });
}

void AppTest::openNamedWindow() {
  if (window_.empty()) return;
  // Taking the name out leaves window_ empty, so a later return to the main screen opens nothing.
  // The callback holds its own copy, since it runs after the wait, when this method has long
  // returned.
  const auto open = [name = std::exchange(window_, {})] { openHarnessWindow(name); };
  sceneProxy->GetCurrentScene()->runAction(
      action::sequence({action::wait(kMainScreenSettles), action::call(open)}));
}

// Cases that break go on to log the choice and reopen the view; those that return leave the view
// alone.
void AppTest::answerKey(int code) {
  switch (code) {
    case KeyCommands::runTestCode:
      return testcode::TestCode(config_.snippet);
    case KeyCommands::readFilesAgain:
      // Reading the configuration again also discards the hero and enemy chosen by keys. Nothing
      // is reopened here; restartViewer does that.
      layouts->drop();
      config_ = TestConfig::read();
      return;
    case KeyCommands::nextTestHero:
      // The step of 1 goes forward through the names, and the -1 below goes back.
      config_.heroTable = config_.nameAfter(config_.heroTable, 1);
      break;
    case KeyCommands::previousTestEnemy:
      config_.enemyTable = config_.nameAfter(config_.enemyTable, -1);
      break;
    case KeyCommands::toggleTestEnemy:
      config_.test_enemy = !config_.test_enemy;
      break;
    case KeyCommands::restartViewer:
      break;
    default:
      return;
  }
  vellog("test hero, enemy:", config_.heroTable, config_.enemyTable, config_.test_enemy);
  if (chosenView().restarts) chosenView().open(config_);
}
