#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/yongbing/events.h"
#include "modules/yongbing/shared/cardlists.h"
#include "ui/align.h"

// A card list in a bare window, as the bag and the tavern embed it.
template <class List>
static void openList() {
  const auto window = openWindow<LiteFrame>(ZORDER_MANOR, LiteFrameOptions{.width = 800, .height = 480});
  const auto list = List::create({730, 410});
  list->setName("cards");
  list->setPosition(35, 20);
  window->containLayer->addChild(list);
  align(*window.lock());
}

HarnessWindows yongbingWindows() {
  return {{"mercenary-handbook", openList<MercenaryHandbook>},
          {"mercenary-cards", openList<OwnedCardList>},
          {"mercenary-star-up", [] { notify(Event::EVENT_MERCENARY_UPGRADE_SHOW); }}};
}
