/*
 * Builds the main screen and steers it by events. A login, a return from a battle and the closing
 * of a feature lead to build, or to the existing screen being shown again. The handlers share
 * screen_, a weak reference that they test first because the window can go with its scene, and
 * jumping_, which jumpTo sets and build clears. Probes from the guide are answered with widgets of
 * that screen.
 */
#include "modules/zhujiemian/zhujiemian_c.h"

#include "config/sounds.h"
#include "config/zorder.h"
#include "enginewrap/visiblerect.h"
#include "modules/beibao/beibao_s.h"
#include "modules/cdtime/events.h"
#include "modules/chongzhi/events.h"
#include "modules/gonggao/events.h"
#include "modules/hongdian/events.h"
#include "modules/huodong/events.h"
#include "modules/jiesuo/events.h"
#include "modules/juese/juese_m.h"
#include "modules/liaotian/events.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/lueduo/lueduo_s.h"
#include "modules/yongbing/yongbing_s.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "modules/zhujiemian/interface/btn_container.h"
#include "modules/zhujiemian/shared/mainscene.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"
#include "util/sound.h"

namespace {

constexpr int kScreenZ = 11;               // over the territory, under all windows
constexpr int kLastLevelWithoutPopup = 6;  // of the activities

void loadSounds() {
  for (const int effect :
       {SOUND_FUNCTION_CLICK, SOUND_COMMON_CLICK, SOUND_EXPAND_MENU, SOUND_EXIT_GAME, SOUND_TOWN_CLICK,
        SOUND_SILVER_COLLECT, SOUND_JEWEL_COLLECT, SOUND_STAR, SOUND_FLOP})
    sound->preloadEffect(effect);
}

// The event is copied into the callback, which may run long after this call, when popupManager
// gives the popup its turn.
void queuePopup(Popup priority, const zarn::Event<>& show) {
  popupManager->Show(priority, [show] { notify(show); });
}

// Both popups can be queued by one call; each carries its own priority.
void queuePlunderPopups() {
  if (plunderModel->getPlunderRemain() > 0) {
    queuePopup(DEFINE_POPUP_PLUNDER_REMAIN, Event::EVENT_PLUNDER_CHECKINGREMAIN_SHOW);
    plunderService->delTmpPlunder();
  }
  if (plunderModel->GetPlunderReportData())
    queuePopup(DEFINE_POPUP_PLUNDER_DATA, Event::EVENT_PLUNDER_REPORT_SHOW);
}

}  // namespace

MainGameController::MainGameController() : GuidedController("mainGameLayerController2013-1-16") {
  listenToEntries();
  listenToJumps();
  listenToNews();
  answerProbes();
}

void MainGameController::listenToEntries() {
  on(Event::EVENT_START_APP, [this] {
    const auto scene = sceneProxy->GetCurrentScene();
    scene->removeAllChildren();  // the launcher's picture
    // Comes after the clearing, which would also take away whatever this puts on the scene.
    sensorProxy->Create(*scene);
    toggleWindow(Event::EVENT_ACCOUNT_SHOW);
  });
  on(Event::EVENT_ACCOUNT_TO_MAIN, [this] { enterGame(); });
  // enterGame has to wait for the new scene, since a screen built earlier would go with the old
  // one.
  on(Event::EVENT_MODULE_ENTER_MAIN, [this] { openMainScene([this] { enterGame(); }); });
  on(Event::EVENT_MANOR_ADD, [this] {
    if (screen_) bindButtons();
  });
  on(Event::EVENT_GLOBAL_MAIN_MENU_SHOW, [this] { showMenu(); });
  on(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, [this](const MainMenuHide& how) { hideMenu(how); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    // With screen_ empty the next showMenu builds a new screen instead of showing the old one, and
    // with jumping_ cleared a later hideMenu takes effect again.
    jumping_ = false;
    screen_ = nullptr;
    closeWindow();
  });
}

void MainGameController::listenToJumps() {
  // Opens the map from where the player is, whereas the jumps below first change to an empty
  // scene.
  on(Event::EVENT_GLOBAL_MAIN_GOTOCOPY, [this] { openWorldMap(); });
  on(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_PLUNDER, [this] { jumpTo(&MainGameController::openPlunder); });
  on(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_MAIL, [this] { jumpTo(&MainGameController::openMail); });
  on(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_COLISEUM, [this] { jumpTo(&MainGameController::openArena); });
  on(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP, [this] {
    resourceProxy->LoadStart();
    jumpTo(&MainGameController::openWorldMap);
  });
}

void MainGameController::listenToNews() {
  // Turns a MainScreen method without parameters into a handler that does nothing while there is
  // no screen. lock() keeps the screen alive for the length of the call.
  const auto onScreen = [this](const auto& event, void (MainScreen::*update)()) {
    on(event, [this, update] {
      if (screen_) (*screen_.lock().*update)();
    });
  };
  // Goes through refresh, not onScreen, because the territory and the listeners to role data must
  // hear of it even without a main screen.
  on(Event::EVENT_ROLE_NTF_INFO, [this] { refresh(); });
  onScreen(Event::EVENT_GLOBAL_MAIN_REFLESH_PROTECTED, &MainScreen::refreshProtected);
  onScreen(Event::EVENT_CDTIME_COOLPLUNDER, &MainScreen::RefreshPlunderCD);
  onScreen(Event::Event_GLOBAL_MAIN_REFRESH_REDPOINT, &MainScreen::RefreshRedPoint);
  onScreen(Event::EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD, &MainScreen::RefreshModuleBtn);
  onScreen(Event::EVENT_RECHARGE_GIFT_STATUS, &MainScreen::RefreshModuleBtn);
  on(Event::EVENT_ACTIVITY_ON_ISOPEN, [this](bool open) {
    if (screen_) screen_->modules().showTimedEvents(open);
  });
  on(Event::EVENT_ACTIVITY_ON_ONLINE_REWARD, [this](const OnlineReward& reward) {
    if (screen_) screen_->modules().showOnlineReward(reward.remain);
  });
  on(Event::EVENT_GLOBAL_MAIN_REFLESH_FRIEND, [this](const FriendInvitations& invitations) {
    if (screen_) screen_->RefleshFriendTip(invitations.num);
  });
  on(Event::EVENT_FUNC_UNLOCK_ANI, [this](const FuncGroup& group) {
    if (screen_) screen_->playBuildingUnlockAni(group.func);
  });
  // There is a separate event for each function number, so each gets its own subscription; the
  // handler takes the number from the event's body.
  for (int function = kFirstFunction; function <= kLastFunction; ++function) {
    on(Event::EVENT_FUNC_OPEN(function), [this](const FuncOpen& open) {
      if (screen_) screen_->refreshFuncOpen(open.func, open.cant);
    });
  }
}

void MainGameController::answerProbes() {
  const std::pair<const ProbeEvent&, const char*> widgets[] = {
      {GEvent::GEVENT_MAIN_DEFENSE, "iconDefenseBtn"},
      {GEvent::GEVENT_MAIN_COPY, "iconTranscriptBtn"},
      {GEvent::GEVENT_MAIN_MAIL, "iconMailBtn"},
      {GEvent::GEVENT_MAIN_RESOURCE_SILVER, "main_ziyuan.subpane1"},
      {GEvent::GEVENT_MAIN_RESOURCE_JEWEL, "main_ziyuan.subpane2"},
      {GEvent::GEVENT_MANOR_ACTIVITY, "main_ziyuan_2.gongren"},
      {GEvent::GEVENT_MAIN_ROLE, "iconRoleBtn"},
      {GEvent::GEVENT_MAIN_PLUNDER, "iconPlunderBtn"},
      {GEvent::GEVENT_MAIN_SHOP, "iconShopBtn"},
      {GEvent::GEVENT_GAINT_ENTRY, "iconGiantBtn"},
  };
  // The table is gone when a probe arrives. The handler keeps its own copy of the path, a pointer
  // to a string literal, which stays valid.
  for (const auto& widget : widgets)
    onProbe(widget.first, [this, path = widget.second] {
      const auto button = screen_ ? screen_->find(path) : nullptr;
      // A button counts as folded away when its centre lies outside the visible part of the
      // screen. The guide then gets iconMoreBtn; without a screen, or without such a widget, it
      // gets null.
      const bool isFoldedAway =
          button && !VisibleRect::getVisibleRect().contains(button->getScreenBox().center());
      return isFoldedAway ? screen_->find("iconMoreBtn") : button;
    });
}

// After a login, or after a new player's first battle.
void MainGameController::enterGame() {
  // When no screen exists yet, only the two notifications of refresh take effect; build then
  // creates the screen.
  refresh();
  build();
  reportGuide(GEvent::GEVENT_ENTER_MANOR_FIRST);
  // Level 6 still gets no popup, level 7 is the first that does.
  if (roleModel->GetCurrentRole().level > kLastLevelWithoutPopup)
    queuePopup(DEFINE_POPUP_ACTIVity, Event::EVENT_ACTIVITIES_SHOW);
  mercenaryService->getMercenaryList();
  bagService->reqPropList();
}

void MainGameController::build() {
  loadMainScreen();
  loadSounds();
  // Ends a jump: from here on hideMenu acts on the screen again.
  jumping_ = false;
  manorModel->SetIsInManor(true);
  screen_ = openWindow<MainScreen>(kScreenZ);
  screen_->setTag(TAG_MAINGAME);
  screen_->AddListener(this, EVENT_MENU_OPEN_CLICK, [](bool open) {
    notify(open ? Event::EVENT_MAINGAME_MENU_OPEN : Event::EVENT_MAINGAME_MENU_HIDE);
  });
  // screen_ is set by now, which matters because the handler of EVENT_MANOR_ADD binds the buttons
  // only when there is a screen.
  notify(Event::EVENT_MANOR_SHOW);
  notify(Event::EVENT_MODULE_NOTICE_SHOW);
  queuePlunderPopups();
  sound->playMusic(BACKGROUND_MUSIC_MANOR);
}

void MainGameController::refresh() {
  if (screen_) screen_->refreshView();
  notify(Event::EVENT_ROLE_DATA_CHANGE);
  notify(Event::EVENT_MANOR_REFLESH);
}

void MainGameController::showMenu() {
  // The world map, a login and a running change of scene each keep the main screen away. The
  // maintenance window sets IsInLogin as well, so nothing brings the screen back behind it.
  if (manorModel->GetIsWorldMapState() || accountModel->GetIsInLogin() || sceneProxy->GetIsChangingScene())
    return;
  manorModel->SetIsInManor(true);
  closeWindow();  // whichever covered the screen has closed itself
  // A screen that was merely hidden is shown and refreshed, without loading anything or queueing
  // popups again. After a jump or a suspension there is none, and build does the full work.
  if (screen_) {
    screen_->SetAllVisible(true);
    screen_->refreshView();
    sound->playMusic(BACKGROUND_MUSIC_MANOR);
    notify(Event::EVENT_CHAT_SHOW);
    notify(Event::EVENT_MANOR_RESHOW);
  } else {
    build();
  }
  reportGuide(GEvent::GEVENT_ENTER_MANOR);
  notify(Event::EVENT_FUNC_CHECK_TIMING, {"territory"});
}

void MainGameController::hideMenu(const MainMenuHide& how) {
  // Set before the early return, so the state is right even when there is no screen to hide.
  manorModel->SetIsInManor(false);
  if (!screen_ || jumping_) return;
  // how.manor decides only whether chat and territory disappear too; the screen itself gets
  // hideHandler either way.
  if (how.manor) {
    notify(Event::EVENT_CHAT_HIDE);
    notify(Event::EVENT_MANOR_HIDE);
  }
  screen_->hideHandler(how);
}

// The feature opens on an empty scene; the main screen is built when that feature closes.
void MainGameController::jumpTo(void (MainGameController::*open)()) {
  // Set before the feature opens, so that a request to hide the menu returns early in hideMenu.
  jumping_ = true;
  // Forgotten at once, though the scene changes later: no handler touches the old screen
  // meanwhile, and the next showMenu goes to build.
  screen_ = nullptr;
  manorModel->SetIsWorldMapState(false);  // the map goes with its scene, like every window
  closeWindow();
  openMainScene([this, open] { (this->*open)(); });
}
