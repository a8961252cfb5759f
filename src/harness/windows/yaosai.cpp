/*
 * Opens the fortress windows and the beast cards, by event or by a direct call. The visitor view
 * turns the player's own buildings back into wire messages, since FortressView::ofRival takes a
 * fortress in that form, and adds a scroller for the view.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/yaosai/shared/spare/beastcard.h"
#include "modules/yaosai/spare/beastsheet.h"
#include "modules/yaosai/spare/guardinfo.h"
#include "modules/yaosai/spare/stripscroller.h"
#include "proxy/uimanager.h"

// The player's fortress, as last loaded, the way that a visitor sees it.
static void openVisitorView() {
  google::protobuf::RepeatedPtrField<pb::Building> entries;
  for (const auto& [uid, building] : defenceModel->grid().buildings())
    *entries.Add() = fortress::toWire(building);
  const auto view = FortressView::ofRival(10, entries);
  view->showGuard(1016, 3);
  const auto scroller = std::make_shared<StripScroller>(view);
  align(*scroller, UI_ALIGNMENT_DOWNMID);

  const auto window = openWindow<Node>(ZORDER_DEFENCE_WINDOW);
  // Added before the view and the scroller, so it lies behind them. A touch that ends on it
  // removes the window and with it all three.
  const auto wall = PriorityLayer::create(0);
  // openWindow returned a weak pointer, so this capture does not keep the window alive from within
  // its own child.
  wall->onEnded = [window](const Touch&) { window->removeFromParent(); };
  window->addChild(wall);
  window->addChild(view);
  window->addChild(scroller);
}

HarnessWindows yaosaiWindows() {
  return {{"fortress", [] { notify(Event::EVENT_DEFENCE_SHOW); }},
          {"fortress-visitor", openVisitorView},
          {"beast-library", [] { notify(Event::EVENT_DEFENCE_GUARD_LIBRARY_SHOW); }},
          {"beast-upgrade", [] { notify(Event::EVENT_DEFENCE_GUARD_UPGRADE_SHOW); }},
          {"beast-blank", [] { showBeastCard(fort_monster_info(1001)); }},
          {"beast-info", [] { GuardInfoWindow::Create_Guard_Info(1001); }},
          {"beast-info-owned", [] { GuardInfoWindow::Create_User_Guard_Info(BeastSheet::ofKind(1001, 3)); }}};
}
