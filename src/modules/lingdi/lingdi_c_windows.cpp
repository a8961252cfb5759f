// From a tap or a notification to the window that answers it, and back to the map when that closes.
#include "config/events.h"
#include "modules/jineng/events.h"
#include "modules/jiuguan/events.h"
#include "modules/liaotian/events.h"
#include "modules/lingdi/interface/windows/buildingwindows.h"
#include "modules/lingdi/lingdi_c.h"
#include "modules/lingdi/upgradeflows.h"
#include "modules/yongbing/events.h"
#include "modules/zhuangbei/events.h"

namespace {

void hideMenu(bool keepResources) { notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, {.resource = keepResources}); }

}  // namespace

void ManorController::listenToWindows() {
  on(Event::EVENT_MAIN_TO_SILVER, [this] { enter(Manor::GoldRepository); });
  on(Event::EVENT_MAIN_TO_JEWEL, [this] { enter(Manor::JewelRepository); });
  on(Event::EVENT_MAIN_TO_ELEM, [this] { enter(Manor::ElementRepository); });
  on(Event::EVENT_ROLE_TO_ADV, [this](const RoleToAdv& request) { openStarUp(request); });
  on(Event::EVENT_MANOR_BUILDING_CLOSE, [this](const ManorBuildingClose& close) {
    manorBuildingClose(close.unshow == false);
    refreshImg();
  });
}

void ManorController::choose(const ManorChoice& choice) {
  switch (choice.action) {
    case ManorAction::visit:
      return enter(choice.building);
    case ManorAction::upgrade:
      hideMenu(true);
      return keep(choice.building, openUpgradeWindow(choice.building));
    case ManorAction::cancel:
      // This and finishNow go to upgradeFlows, so neither the menu nor window_ changes here.
      return upgradeFlows->isCancelUpgradeAsk(choice.building);
    case ManorAction::finishNow:
      return upgradeFlows->isRightNowAsk(choice.building);
    case ManorAction::strengthen:
      return openSmithy(EQUIP_STRENGTHEN);
    case ManorAction::gems:
      return openSmithy(EQUIP_GEM);
    case ManorAction::advance:
      return openSmithy(EQUIP_ADVANCE);
    case ManorAction::enchant:
      return openSmithy(EQUIP_ENCHANT);
    case ManorAction::mercenary:
      notify(Event::EVENT_MERCENARY_UPGRADE_SHOW);
      return hideMenu(false);
  }
}

void ManorController::enter(Manor building) {
  // Comes first because openStarUp() hides the menu in its own way and adds its own closing
  // listener.
  if (building == Manor::SoulAlter) return openStarUp({});
  if (scene_) scene_->closePopup();
  hideMenu(true);
  // The hero altar and the skill building are answered by events instead of a ManorWindow, so they
  // bypass keep(), and the skill building has to call reportOpened() itself.
  if (building == Manor::HeroAltar) return notify(Event::EVENT_CLICK_HOTEL);
  if (building != Manor::Skill) return keep(building, openEnterWindow(building));
  toggleWindow(Event::EVENT_SKILL_SHOW, {.pane = "enter"});
  notify(Event::EVENT_CHAT_HIDE);
  reportOpened(building);
}

void ManorController::openSmithy(int page) {
  hideMenu(page != EQUIP_ADVANCE);
  toggleWindow(Event::EVENT_EQUIP_SHOW, {.type = page});
  notify(Event::EVENT_CHAT_HIDE);
  // The gem and advance pages open without a report to the tutorial.
  if (page == EQUIP_STRENGTHEN || page == EQUIP_ENCHANT) reportOpened(Manor::Strengthen);
}

void ManorController::openStarUp(const RoleToAdv& request) {
  hideMenu(false);
  keep(Manor::SoulAlter, openEnterWindow(Manor::SoulAlter));
  // Has to follow keep(), which resets the flag to false. hide() reads it to decide whether the
  // window may stay.
  unshowMenu_ = request.unshow;
  // Copies the request, since the window closes long after this call has returned. The caller's
  // `append`, if there is one, runs last.
  window_->AddListenerCLose([this, request] {
    if (!request.unshow) manorBuildingClose(true);
    if (request.append) request.append();
  });
}

void ManorController::keep(Manor building, const Weak<ManorWindow>& window) {
  // The previous window is closed while window_ still points to it; afterwards the controller
  // couldn't reach it any more.
  if (window_) window_->CloseFrame();
  window_ = window;
  current_ = building;
  unshowMenu_ = false;
  // The listener holds its own `building`, so a window reports itself even if current_ already
  // names its successor.
  window->AddListenerCLose([this, building] {
    manorBuildingClose(true);
    reportClosed(building);
  });
  // Comes last because the tutorial's probes read window_ and current_ and should find the new
  // window there.
  reportOpened(building);
}

void ManorController::manorBuildingClose(bool showMenu) {
  // There may be no map, as windows can also be opened from outside the territory.
  if (scene_) scene_->removeLastAct();
  if (showMenu) notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
}
