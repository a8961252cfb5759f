#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/baoguo/baoguo_s.h"
#include "modules/baoguo/events.h"
#include "modules/baoguo/interface/cardgrids.h"
#include "modules/jiuguan/events.h"
#include "modules/lianjin/events.h"
#include "modules/shangdian/events.h"
#include "zarn/facade.h"

HarnessWindows shopWindows() {
  return {
      {"shop", [] { notify(Event::EVENT_SHOP_SHOW, {}); }},
      {"shop-resource", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "resource"}); }},
      {"shop-rune", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "rune"}); }},
      {"shop-military-exploit", [] { notify(Event::EVENT_SHOP_SHOW, {.item = "military_exploit"}); }},
      {"tavern", [] { notify(Event::EVENT_CLICK_HOTEL); }},
      {"alchemy", [] { notify(Event::EVENT_EXCHANGE_OPEN); }},
      {"bag", [] { notify(Event::EVENT_RESLIST_SHOW); }},
      {"bag-mercenaries", [] { openWindow<MercenaryGrid>(ZORDER_MAINGAME); }},
      {"bag-beasts", [] { reslistService->getBeastList(); }},
  };
}
