/*
 * Shows spare pieces of the manor: a board of cards, buttons and price labels, a message window, a
 * bare panel and the tavern window. openFrame wraps what a window factory makes in a holder node.
 * The board then hangs its pieces on that holder, so closing the window removes them all together.
 */
#include "config/zorder.h"
#include "harness/windows.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/spare/lingdi_comon.h"
#include "modules/lingdi/spare/tavernwindow.h"
#include "modules/lingdi/spare/unlockcards.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

using namespace lingdi_comon;

namespace {

// Opens a window whose button only calls a function, and has that close it.
std::shared_ptr<Node> openFrame(std::shared_ptr<Layer> (*make)(const std::string&, std::function<void()>),
                                Manor building) {
  // The holder is created before the window because the window's close callback has to refer to
  // it. That reference is weak, as the holder owns the window.
  const auto holder = Node::create();
  holder->addChild(
      make(ManorModel::cn_convert(building), [window = Weak<Node>(holder)] { window->removeFromParent(); }));
  gameQueries->currentScene()->addChild(holder, ZORDER_MANOR);
  return holder;
}

void put(Node& parent, const std::shared_ptr<Node>& node, float x, float y) {
  node->setPosition(x, y);
  parent.addChild(node);
}

void openWidgets() {
  const auto window = openFrame(manorBigWin, Manor::Castle);
  float x = 40;
  for (const auto state : {UnlockCard::CANUP, UnlockCard::UPGRADING, UnlockCard::TREATING,
                           UnlockCard::HAVECONIN_F, UnlockCard::CANLOCK, UnlockCard::UNCANLOCK}) {
    const auto card = std::make_shared<UnlockCard>(state + 1);
    card->setState(state);
    card->setProgressbar(40, 5400);
    if (state == UnlockCard::CANUP) card->minerSelectedShow();
    // std::exchange passes the present x and then moves it on, so the six cards stand at 40, 160
    // and so on up to 640.
    put(*window, card, std::exchange(x, x + 120), 270);
  }
  x = 40;
  for (const Manor building : {Manor::GoldMiner, Manor::DamnFactory, Manor::Plunder, Manor::Medical}) {
    const auto card = std::make_shared<BuildingIconCard>(building, 2);
    card->setLevel(3);
    // Only the medical building is locked, which puts both looks of the card side by side.
    card->setLocked(building == Manor::Medical);
    put(*window, card, std::exchange(x, x + 80), 160);
  }
  put(*window, createBtnItem(say("升级"), 1000, SPEND_SILVER), 470, 205);
  put(*window, downGoldNode(manorModel->allJewel(), SPEND_JEWEL), 570, 215);
  put(*window, createCDItem(93900), 540, 135);
  put(*window, createProgressItem(), 80, 80);
  put(*window, createGold_p(), 440, 80);
  put(*window, createJewel_p(), 630, 80);
}

void openTavern() {
  // Loaded here because the window can be opened over a screen that has not loaded this module.
  resourceProxy->LoadResourceByModule("lingdi");
  // At the highest level there is nothing left to upgrade to, so the info window takes the place
  // of the upgrade one.
  if (manorModel->IsMaxLevel(Manor::HeroAltar)) {
    openWindow<TavernInfoWindow>(ZORDER_MANOR);
  } else {
    openWindow<TavernUpgradeWindow>(ZORDER_MANOR);
  }
}

void openPanel() {
  const auto panel = manorWithBackBlack({440, 470});
  // 220 and 235 are half of the panel's 440 by 470, its middle.
  put(*panel, WinBg(), 220, 235);
  gameQueries->currentScene()->addChild(panel, ZORDER_MANOR);
}

}  // namespace

HarnessWindows lingdiWindows() {
  return {{"manor_tavern", openTavern},
          {"manor_widgets", openWidgets},
          {"manor_message", [] { openFrame(manorMsgWin, Manor::GoldRepository); }},
          {"manor_panel", openPanel}};
}
