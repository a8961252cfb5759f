/*
 * Starts an arena fight by event, and lays out the spare ranking pieces on one background. The
 * players in the pieces are made up, so no ranking has to be loaded first.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/jingjichangzhandou/events.h"
#include "modules/paiming/spare/viewelem.h"
#include "modules/qitajuese/events.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "zarn/facade.h"

namespace {

void showRankingPieces() {
  const auto list = viewelem::listBackground(say("排行榜"));
  const auto tell = [](int tag) { uiManager->CreateMsg({std::to_string(tag)}); };
  const std::pair<std::shared_ptr<Node>, float> pieces[] = {
      {viewelem::modeMenu(tell), 262},
      {viewelem::rankingRow({.nick = "Anna", .level = 40, .value = 9000, .ranking = 1}), 198},
      {viewelem::friendItem({.nick = "Boris", .level = 31}), 122},
      {viewelem::plainButton(say("返回"), [weak = Weak<Node>(list)] { weak->removeFromParent(); }), 44},
  };
  for (const auto& [piece, y] : pieces) {
    // The pieces are children of the list: half its width centres them, and removing it takes them
    // along.
    piece->setPosition(list->getContentSize().width / 2, y);
    list->addChild(piece);
  }
  align(*list);
  sceneProxy->GetCurrentScene()->addChild(list, ZORDER_MANOR);
}

}  // namespace

HarnessWindows jingjichangWindows() {
  return {
      {"sparring", [] { notify(Event::EVENT_ARENA_FIGHT_ENTER_DIRECTLY); }},
      {"ranking-pieces", showRankingPieces},
  };
}
