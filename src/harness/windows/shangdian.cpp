/*
 * Opens the shop, the bag and the tavern, mostly by sending the event that shows them. The reward
 * entries describe a reward and open its tips, each with the fields that its type is given here.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/baoguo/baoguo_s.h"
#include "modules/baoguo/events.h"
#include "modules/baoguo/spare/cardgrids.h"
#include "modules/jiuguan/events.h"
#include "modules/shangdian/events.h"
#include "proxy/uimanager.h"
#include "zarn/facade.h"

// CreateRewardInfo returns the tips function along with the rest of its result; only that function
// is used.
static void showTipsOf(const data::Reward& reward) { uiManager->CreateRewardInfo(reward).tip_func(); }

HarnessWindows shopWindows() {
  // The shop's `item` asks for a certain part of it; the plain entry leaves it at its default. The
  // beasts are asked for through reslistService.
  return {
      {"shop", [] { notify(Event::EVENT_SHOP_SHOW, {}); }},
      {"shop-resource", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "resource"}); }},
      {"shop-rune", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "rune"}); }},
      {"shop-military-exploit", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "military_exploit"}); }},
      {"reward-gem", [] { showTipsOf({.type = "gem", .id = 3}); }},
      {"reward-equip", [] { showTipsOf({.type = "equip", .id = 101, .quality = 2, .prefix = 4}); }},
      {"reward-mercenary", [] { showTipsOf({.type = "mercenary", .id = 1001}); }},
      {"tavern", [] { notify(Event::EVENT_CLICK_HOTEL); }},
      {"bag", [] { notify(Event::EVENT_RESLIST_SHOW); }},
      {"bag-mercenaries", [] { openWindow<MercenaryGrid>(ZORDER_MAINGAME); }},
      {"bag-beasts", [] { reslistService->getBeastList(); }},
  };
}
