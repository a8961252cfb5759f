/*
 * Links the fortress window, the model and the server requests through events. Opening sends the
 * requests and shows the editor at once; the reply then fills the model first and the editor from
 * it. Some changes are made in the model before the server answers and raise aheadOfServer_, so
 * that a refusal reloads the fortress. Closing removes the windows but not the clock, which goes
 * on for buildings still at work.
 */
#include "modules/yaosai/yaosai_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "engine/clock.h"
#include "modules/jiuguan/events.h"
#include "modules/juese/events.h"
#include "modules/xitong/events.h"
#include "modules/yaosai/interface/buildlist.h"
#include "modules/yaosai/interface/notices.h"
#include "modules/yaosai/interface/yaosaipane.h"
#include "modules/yaosai/yaosai_s.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "modules/yongbing/yongbing_s.h"
#include "proxy/resourceproxy.h"
#include "util/sound.h"

// The two replies may come in either order: the fortress fills the editor, while the mercenary
// list just has the guard drawn again.
static void load() {
  defenceService->get();
  mercenaryService->getMercenaryList();
}

DefenceController::DefenceController() : GuidedController("defenceController2013-02-26") {
  on(Event::EVENT_DEFENCE_SHOW, [this] { open(); });
  // Shows the model as it stands, with no request to the server and no clock started.
  on(Event::EVENT_DEFENCE_TEST, [this] {
    showEditor();
    editor_->InitUserBuild();
  });
  on(Event::EVENT_DEFENCE_HIDE, [this] { close(); });
  on(Event::EVENT_DEFENCE_ON_GET, [this](const FortressState& state) { on_get_alldata(state); });
  on(Event::EVENT_DEFENCE_ON_DEPLOY, [this](const BuildingPlaced& placed) { on_deploy(placed); });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] { refresh(); });
  // The handler is not told which request was refused, so all waiting placements are dropped. The
  // exchange comes before the test of editor_, so the flag is cleared even when the fortress is
  // closed and nothing is reloaded.
  on(Event::EVENT_SYSTEM_REFUSAL, [this] {
    requested_.clear();
    picksGuard_ = false;
    if (std::exchange(aheadOfServer_, false) && editor_) load();
  });
  // Unlike after a refusal, requested_ is kept: the reload ends in on_get_alldata, which looks for
  // those placements in the new grid.
  on(Event::EVENT_DEFENCE_LOST, [this] {
    picksGuard_ = false;
    if (editor_) defenceService->get();
  });
  // close() leaves the waiting placements and the clock alone, so both are ended here.
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    close();
    requested_.clear();
    timers->cancel(std::exchange(buildUpgradeTimer_, 0));
  });
  on(Event::EVENT_DEFENCE_QUICK_TO_COPY, [] {
    notify(Event::EVENT_DEFENCE_HIDE);
    notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP);
  });
  on(Event::EVENT_DEFENCE_QUICK_TO_SHOP, [] {
    notify(Event::EVENT_DEFENCE_HIDE);
    notify(Event::EVENT_CLICK_HOTEL);
  });
  listenToUpgrades();
  listenToGuard();
  answerProbes();
}

DefenceController::~DefenceController() { timers->cancel(buildUpgradeTimer_); }

void DefenceController::open() {
  load();
  showEditor();
  // The clock outlives the window, so a second opening may find it running; another one would
  // count the time twice. Frames for which take() gives 0 are skipped, so UpgradeUpdate gets whole
  // seconds.
  if (buildUpgradeTimer_) return;
  buildUpgradeTimer_ = timers->everyFrame([this, passed = PassedSeconds()](double) mutable {
    if (const int seconds = passed.take()) UpgradeUpdate(seconds);
  });
}

void DefenceController::showEditor() {
  // With the window already there, going on would open another and attach a second set of
  // listeners.
  if (editor_) return;
  resourceProxy->LoadResourceByModule("yaosai");
  editor_ = openWindow<FortressEditor>(ZORDER_MAINGAME);
  editor_->AddListener(this, Event::EVENT_DEFENCE_EXIT, [] {
    sound->playEffect(SOUND_EXIT_GAME);
    notify(Event::EVENT_DEFENCE_HIDE);
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  });
  editor_->AddListener(this, EVENT_DEFENCE_MOVE, [this](const BuildingMove& move) {
    defenceService->updateMonsterPos(move.uid, move.cell);
    defenceModel->move(move.uid, move.cell);
    aheadOfServer_ = true;
  });
  // The picker can't open before the beast cards arrive. The flag marks the coming list as asked
  // for by this button, since other lists raise the same event.
  const auto pickGuard = [this] {
    picksGuard_ = true;
    defenceService->getBeastList();
  };
  editor_->AddListener(this, Event::EVENT_DEFENCE_MENU_DEPLOY_BEAST, pickGuard);
  const std::pair<const char*, std::function<void()>> buttons[] = {
      {"confirm_icon", [this] { confirm_build_callback(); }},
      {"showBuildBtn", [this] { CreateBuildList(); }},
      {"showStoreBtn", [this] { CreateStoreList(); }},
      {"showRemoveBtn", [this] { RemoveToRep(); }},
      {"guard_deployBtn", pickGuard},
      {"guard_getBtn", [] { notify(Event::EVENT_DEFENCE_GUARD_GETDIAGLOG_SHOW); }}};
  for (const auto& [name, listener] : buttons) editor_->get<Button>(name)->AddListener(listener);
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, {});
}

void DefenceController::on_get_alldata(const FortressState& state) {
  if (!editor_) return;
  // Read before the editor is filled below, so that reloads neither restart the music nor report
  // the entry to the guide again.
  const bool first = !editor_->isFilled();
  defenceModel->InitDefence(state);
  editor_->InitUserBuild();
  // This needs the new grid, so it follows InitDefence. The exchange empties the list first, which
  // keeps a later reload from reporting the same orders again.
  for (const Placement& ordered : std::exchange(requested_, {})) reportOrdered(ordered);
  if (state.expand) fortress_notice::ExpandDialog();
  if (!first) return;
  reportGuide(GEvent::GEVENT_ENTER_DEFENCE);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIN_DEFENSE"});
  sound->playMusic(BACKGROUND_MUSIC_DEFENCE);
}

void DefenceController::close() {
  closeWindow();
  // A beast list that arrives after closing must not open the picker, and a refusal needs no
  // reload, because the next opening loads everything anyway.
  picksGuard_ = aheadOfServer_ = false;
  if (buildList_) buildList_->CloseFrame();
  if (picker_) picker_->Hide();
  if (gainWindow_) gainWindow_->removeFromParent();
  if (!editor_) return;
  editor_->menu().closeWindows();
  editor_->removeFromParent();
  defenceModel->clearEditor();
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_DEFENSE_BACK"});
}

void DefenceController::refresh() {
  if (editor_) editor_->refresh();
}

void DefenceController::answerProbes() {
  const std::pair<const ProbeEvent*, const char*> buttons[] = {
      {&GEvent::GEVENT_DEFENSE_BULIDING_BTN, "showBuildBtn"},
      {&GEvent::GEVENT_DEFENSE_BACK, "exitBtn"},
      {&GEvent::GEVENT_DEFENSE_DISPATCH_BTN, "left_icon_bg_"},
      {&GEvent::GEVENT_DEFENSE_SMALL_DISPATCH_BTN, "guard_deployBtn"}};
  // Buttons are looked up by name when the probe comes, not here, because the editor is opened and
  // closed many times during the controller's life.
  for (const auto& [probe, name] : buttons)
    onProbe(*probe,
            [this, button = name]() -> Weak<Node> { return editor_ ? editor_->find(button) : nullptr; });

  // What can be done with a building is pointed at while that one is selected, or in the player's hand.
  const auto isSelected = [this](const GuideProbe& probe) {
    return editor_ && editor_->carried() && probe.isAbout(editor_->carried()->building.kind.id);
  };
  onProbe(GEvent::GEVENT_DEFENSE_SURE, [this, isSelected](const GuideProbe& probe) -> Weak<Node> {
    return isSelected(probe) ? editor_->find("confirm_icon") : nullptr;
  });
  const std::pair<const ProbeEvent*, Weak<Node> (ActionMenu::*)() const> actions[] = {
      {&GEvent::GEVENT_DEFENSE_UPGRADE_ENTRY, &ActionMenu::GetBuildUpgradeEntry},
      {&GEvent::GEVENT_DEFENSE_UPGRADE_BTN, &ActionMenu::GetBuildUpgradeBtn},
      {&GEvent::GEVENT_DEFENSE_UPGRADE_COMPLETE, &ActionMenu::GetUpgradeCompleteBtn},
      {&GEvent::GEVENT_DEFENSE_UPGRADE_COMPLETE_SURE, &ActionMenu::GetGoldConfirmBtn}};
  // Pointers to the menu's getters let one handler serve these probes; a building that is not
  // selected yields an empty handle.
  for (const auto& [probe, getter] : actions)
    onProbe(*probe, [this, isSelected, find = getter](const GuideProbe& building) {
      return isSelected(building) ? (editor_->menu().*find)() : Weak<Node>();
    });

  const auto building = [this](int kind) {
    return editor_ ? editor_->GetBuildToUpgrade(kind) : Weak<Node>();
  };
  onProbe(GEvent::GEVENT_DEFENSE_BOX, [=] { return building(ID_BOX); });
  onProbe(GEvent::GEVENT_DEFENSE_BULIDING, [=](const GuideProbe& probe) { return building(probe.number()); });
  onProbe(GEvent::GEVENT_DEFENSE_BULIDING_CARD, [this](const GuideProbe& probe) {
    return buildList_ ? buildList_->get_build_spider(probe.number()) : std::nullopt;
  });
  onProbe(GEvent::GEVENT_DEFENSE_BULIDING_BACK,
          [this]() -> Weak<Node> { return buildList_ ? buildList_->GetCloseBtn() : nullptr; });
}
