/*
 * Keeps one current step and moves it on by reports from the screens, by events of the overlay and
 * by a timer. A report that completes the step goes to complete, which tells the server, follows
 * the jumps and calls go_to_node; a stray one leads back to the step's roll_back, and others just
 * redraw. showUI asks the probes where the widgets are, and draws, hides or asks for help.
 * jumpFrom reads where_, so a change of screen has to be noted there before a step is resolved.
 */
#include "modules/yindao/yindao_c.h"

#include <algorithm>
#include <map>
#include <ranges>

#include "config/events.h"
#include "formula/price.h"
#include "isolated/callplatform.h"
#include "modules/jiesuo/events.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/xitong/events.h"
#include "modules/yindao/events.h"
#include "modules/yindao/interface/hints.h"
#include "modules/yindao/needs.h"
#include "modules/yindao/yindao_m.h"
#include "modules/yindao/yindao_s.h"
#include "proxy/popupmanager.h"
#include "proxy/sceneproxy.h"

using namespace GEvent;

namespace {

constexpr int kStepNotReachedByReport = 168;
constexpr int kStepKeptOnReturn = 274;  // entering the territory does not roll it back
constexpr double kWatchSeconds = 0.2;
// At one look every 0.2 seconds, this is about 2 seconds.
constexpr int kLooksToMiss = 10;      // before the tutorial looks for the player elsewhere
constexpr int kLooksToAskAgain = 25;  // for what a step costs

constexpr const char *kTerritory = "territory", *kRevival = "copyRelivePane", *kGarrison = "garrison";

constexpr std::pair<zarn::Event<>, const char*> kScreens[] = {
    {GEVENT_ENTER_MANOR_FIRST, kTerritory},
    {GEVENT_ENTER_DEFENCE, "fortress"},
    {GEVENT_ENTER_SKILL_PANE, "skillpane"},
    {GEVENT_ENTER_MANOR_SMALL_PANE, "manorSmallPane"},
    {GEVENT_ENTER_MANOR_UPGRADE_PANE, "building_upgrade"},
    {GEVENT_ENTER_DEFENCE_SMALL_PANE, "defenseSmallPane"},
    {GEVENT_ENTER_PLUNDER, "plunder"},
    {GEVENT_ENTER_SHOP, "shop"},
    {GEVENT_ENTER_HEROALTAR, "heroaltar"},
    {GEVENT_ENTER_DEFENCE_MER_DEPLOY, kGarrison},
    {GEVENT_ENTER_COPY_RESULT, "copyresult"},
    {GEVENT_ENTER_REVENGE, "copyresult"}};

// The player has left the path of the step.
constexpr std::string_view kStrayReports[] = {"OP_GEVENT_COPY_EXIT_COPY", "OP_GEVENT_DEFENSE_CANCEL",
                                              "OP_GEVENT_WORLD_MAP_SWITCH_COPY"};

// Called only for a report that completes the current step, so the same click at another time is
// not counted.
void countMilestone(const std::string& report) {
  static const std::map<std::string, std::string> kMilestones{
      {"OP_GEVENT_MANOR_BULIDING_UPGRADE_BTNGoldMiner", "kuangqu"},
      {"OP_GEVENT_MANOR_BULIDINGGoldMiner", "shoukuang"},
      {"OP_GEVENT_SKILL_UPGRADE_BTN1", "jinengshengji"},
      {"OP_GEVENT_SKILL_UPGRADE_BTN2", "jinengshengji2"}};
  if (const auto found = kMilestones.find(report); found != kMilestones.end())
    callPlatform->CallPlatformEvent(found->second);
}

}  // namespace

GuideController::GuideController() : BaseController("guideController") {
  on(Event::EVENT_GUIDE_INIT, [this] { initGuide(); });
  on(Event::EVENT_GUIDE_ON_FINISH_NODE, [this](const GuideStep& step) { ExcuteOnFinishNode(step.node); });
  // While a group is in announced_, isOpen is false for steps that need it, which keeps the
  // overlay down; the hide event redraws at once.
  on(Event::EVENT_FUNC_SHOW, [this](const FuncGroup& group) { announced_.insert(group.func); });
  on(Event::EVENT_FUNC_HIDE, [this](const FuncGroup& group) {
    announced_.erase(group.func);
    showUI();
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    stop();
    // A group left in here would keep the steps that need it closed after the next start.
    announced_.clear();
  });
  listenToScreens();

  overlay_.AddListener(this, GEVENT_WAY_ONE, [this] {
    if (const auto* step = guideModel->GetCurrentNode()) complete(*step, true);
  });
  overlay_.AddListener(this, GEVENT_SLIDE_FINISH, [this](const GuideStep& step) { slideFinish(step.node); });
}

GuideController::~GuideController() { timers->cancel(watch_); }

void GuideController::listenToScreens() {
  for (const auto& entry : kScreens) on(entry.first, [this, &entry] { where_.screen = entry.second; });
  on(GEVENT_ENTER_MANOR, [this] {
    // Noted before the roll-back, because the jumps on the way read it.
    where_.screen = kTerritory;
    const auto* step = guideModel->GetCurrentNode();
    if (step && step->id != kStepKeptOnReturn) go_to_roll_node();
  });
  on(GEVENT_ENTER_WORLD_MAP, [this](const GuideCopyMap& map) { where_ = {"copy", map.copyMapType}; });
  on(GEVENT_SWITCH_COPY_MAP, [this](const GuideCopyMap& map) { where_.copyMapType = map.copyMapType; });
  on(Event::EVENT_SYSTEM_PANE_CLOSE, [this] {
    // Closing a pane during a revival offer does not move the step. The garrison is cleared before
    // the roll-back, so that its jumps no longer see the player there.
    if (where_.screen == kRevival) return;
    if (where_.screen == kGarrison) where_.screen.clear();
    go_to_roll_node();
  });

  on(GEVENT_CLICK, [this](const GuideReport& report) { Excute(report); });
  on(GEVENT_OPEN_VIEW, [this](const GuideReport& report) { Excute(report); });
  on(GEVENT_CLOSE, [this](const GuideReport& report) {
    if (!report.name.empty()) Excute(report);
  });
  on(GEVENT_SLIDE, [this] { showUI(); });
  on(GEVENT_GO_TO_LAST_NODE, [this] { go_to_last_node(); });
  on(GEVENT_PRE_LOAD_RESOUCE, [] { GuideOverlay::preLoadResource(); });
}

// A new account has step 1 on record before passing it.
void GuideController::initGuide() {
  popupManager->Hide(DEFINE_POPUP_GUIDE);
  where_.screen = kTerritory;
  const int recorded = roleModel->GetNodeId();
  // With 5 on record, the tutorial goes on at the roll_back of step 6; the steps replayed up to 5
  // are not sent again, since reported_ stays 5. A record of 0, or of the last step, ends it.
  reported_ = recorded == 1 ? 0 : recorded;
  const auto* next = recorded == 0 ? nullptr : data::guide().find(reported_ + 1);
  if (!next) return ExcuteOnFinishNode(0);
  go_to_node(resolveJumps(next->roll_back));
  guideModel->SetIsGudie(true);
}

void GuideController::stop() {
  // Zero tells go_to_node that it has to start a new timer.
  timers->cancel(std::exchange(watch_, 0));
  guideModel->SetCurrentNode(nullptr);
  overlay_.over();
}

void GuideController::Excute(const GuideReport& report) {
  const auto* step = guideModel->GetCurrentNode();
  if (!step) return;
  const auto completes = [&](const std::string& operation) {
    // For example, OP_GEVENT_MANOR_BULIDING and the struct_ GoldMiner make
    // OP_GEVENT_MANOR_BULIDINGGoldMiner.
    return operation + step->struct_ == report.name;
  };
  // Tested first, so that a report that counts as straying elsewhere can still complete a step
  // that wants it.
  if (std::ranges::any_of(step->op_event, completes)) {
    countMilestone(report.name);
    complete(*step, false);
  } else if (report.name == "OP_GEVENT_COPY_RELIVE") {
    offerRevival(report);
  } else if (std::ranges::count(kStrayReports, report.name) > 0) {
    go_to_roll_node();
  } else {
    showUI();
  }
}

void GuideController::complete(const data::GuideRow& step, bool byTap) {
  if (!data::guide().find(step.id + 1)) {
    timers->cancel(std::exchange(watch_, 0));  // it would show the step again until the server replies
    return guideService->reqFinishNode(step.id);
  }
  // Has to come before resolveJumps: that can raise reported_ past this step, which would then not
  // be sent any more.
  reportPassed(step.id, step.id + 1);
  const int next = resolveJumps(step.id + 1);
  // A report that leads to step 168 leaves the finished step current; a tap goes on to it.
  if (byTap || next != kStepNotReachedByReport) go_to_node(next);
}

void GuideController::offerRevival(const GuideReport& report) {
  where_.screen = kRevival;
  const data::GuideRow& step = *guideModel->GetCurrentNode();
  // An offer that fails a test here leaves revival_ as it was, but the screen is noted either way.
  if (step.op_event.size() <= 1 && report.container &&
      roleModel->IsEnoughResource(SPEND_GOLD, formula::relive_fee))
    revival_ = {{report.name, makeTarget(report.name, *report.container)}};
  showUI();
}

void GuideController::slideFinish(int node) {
  const auto* step = guideModel->GetCurrentNode();
  if (!step) return;
  const int target = resolveJumps(step->id);
  // Without a jump, finished step 30 leads to 31; if it jumps to 33, that is taken as it is.
  go_to_node(target == node ? node + 1 : target);
}

void GuideController::ExcuteOnFinishNode(int node) {
  if (node != 0) return go_to_node(resolveJumps(node));
  guideModel->SetIsGudie(false);
  stop();
}

// Each step once, however often the player comes by.
void GuideController::reportPassed(int from, int before) {
  // With reported_ at 7, a call from 5 to before 10 sends 8 and 9.
  for (int node = std::max(from, reported_ + 1); node < before; ++node)
    guideService->reqFinishNode(reported_ = node);
}

// What it jumps over counts as passed, too. The limit only matters for a patched table whose jumps form a
// ring.
int GuideController::resolveJumps(int node) {
  for (std::size_t jumps = 0; jumps < data::guide().size(); ++jumps) {
    const auto* step = data::guide().find(node);
    const std::optional<int> target = step ? jumpFrom(*step, where_) : std::nullopt;
    if (!target) break;
    // A jump from 20 to 23 reports 20, 21 and 22; a jump back to 15 reports 20 alone.
    reportPassed(node, std::max(node + 1, *target));
    node = *target;
  }
  return node;
}

// Only within one stage.
void GuideController::goBackTo(int node) {
  const auto* earlier = data::guide().find(node);
  // Needs a current step, which both callers check. An unknown node, or one of another stage,
  // leaves the current step in place.
  if (earlier && earlier->stage == guideModel->GetCurrentNode()->stage) go_to_node(resolveJumps(node));
}

void GuideController::go_to_last_node() {
  if (const auto* step = guideModel->GetCurrentNode()) goBackTo(step->id - 1);
}

void GuideController::go_to_roll_node() {
  if (const auto* step = guideModel->GetCurrentNode()) goBackTo(step->roll_back);
}

void GuideController::go_to_node(int node) {
  const auto* step = data::guide().find(node);
  if (!step) return;
  guideModel->SetCurrentNode(step);
  lost_ = 0;
  // One timer serves all steps until it is cancelled and watch_ is zero again.
  if (watch_ == 0) watch_ = timers->every(kWatchSeconds, [this](double) { watch(); });
  // wouldChange is given the targets but not the step, so the drawing of the step before is taken
  // down first.
  overlay_.over();
  showUI();
}

bool GuideController::isOpen(const data::GuideRow& step) const {
  // An empty list of conditions counts as open, and the beast tab is open whatever its conditions
  // say.
  return step.way == data::kGuideBeastTab || std::ranges::all_of(step.condition, [this](int group) {
           return std::ranges::count(funcModel->GetFuncLists(), group) > 0 && !announced_.contains(group);
         });
}

// Draws the current step where its widgets are now. What is right already stays.
void GuideController::showUI() {
  const auto* step = guideModel->GetCurrentNode();
  if (!step || sceneProxy->GetIsChangingScene() || !isOpen(*step)) return overlay_.over();
  const GuideTargets targets = step->way == data::kGuideReported ? revival_ : probes_.sendProbes(*step);
  // A missing price counts only while the widgets are in view. One look that finds the price paid
  // or the widgets gone sets lacking_ back to 0.
  const bool lacks = !canPay(*step) && isInView(targets);
  lacking_ = lacks ? lacking_ + 1 : 0;
  if (lacks) return askForHelp(*step);
  if (overlay_.wouldChange(targets)) overlay_.CreateGuideSprite(*step, targets);
}

// Much happens without a report: screens build their widgets after a reply and go with their scene, windows
// close, buildings are finished, coins come or are spent.
void GuideController::watch() {
  const auto* step = guideModel->GetCurrentNode();
  if (!step || sceneProxy->GetIsChangingScene()) return;
  const bool explains = step->way == data::kGuideExplain;
  // A step that explains does not jump from here and, below, is not counted as lost, since it may
  // have no widget to point at.
  if (const int target = explains ? step->id : resolveJumps(step->id); target != step->id)
    return go_to_node(target);
  // Has to run before the lines below, which read the lacking_ and the overlay that it has just
  // updated.
  showUI();
  const bool waits = explains || !isOpen(*step) || lacking_ > 0;
  lost_ = waits || overlay_.pointsAtSomething() ? 0 : lost_ + 1;
  if (lost_ == kLooksToMiss) findPlayer(*step);
}

// A step that is reported again tells the server that the player stands before the next one, and can't pay.
void GuideController::askForHelp(const data::GuideRow& step) {
  overlay_.over();
  // True at the first look in a row, then at the 26th and the 51st. Every call of showUI counts as
  // a look, so reports from screens can bring the next request sooner than the timer alone.
  if (lacking_ % kLooksToAskAgain == 1) guideService->reqFinishNode(step.id - 1);
}

// Goes on at the first step of the stage that has a widget in view.
void GuideController::findPlayer(const data::GuideRow& lost) {
  // Counting starts over, so if no step is found, the search is repeated after 10 more misses.
  lost_ = 0;
  const auto isThere = [&](const data::GuideRow& step) {
    // Stage and way are tested first, so the screens are asked only about steps that could be
    // taken. The search follows the order of the table and can therefore lead to an earlier step
    // than the lost one.
    return step.stage == lost.stage && step.way != data::kGuideExplain && isInView(probes_.sendProbes(step));
  };
  const auto found = std::ranges::find_if(data::guide(), isThere);
  if (found != data::guide().end()) go_to_node(resolveJumps(found->id));
}
