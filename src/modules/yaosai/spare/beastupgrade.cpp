/*
 * Shows the four slots of the upgrade table and a forecast for the main card. The table lives in
 * the model, and the window keeps no copy: whoever changes it calls refreshSlot(), which redraws
 * the slots and then the main card's figures. Choosing a card and starting the upgrade are left to
 * the functions passed in, while removing a card is handled here.
 */
#include "modules/yaosai/spare/beastupgrade.h"

#include "config/zorder.h"
#include "formula/share.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

namespace {

// Child names of one slot in the layout; their numbers do not follow the slot's, hence the table.
struct Slot {
  int number;
  const char *button, *prompt, *icon, *remove;
};
constexpr Slot kSlots[] = {{1, "button5", "strokelabel4", "m_commonSprite0", "button2"},
                           {2, "button7", "strokelabel3", "m_commonSprite2", "button4"},
                           {3, "button8", "strokelabel1", "m_commonSprite3", "button1"},
                           {4, "button6", "strokelabel2", "m_commonSprite1", "button3"}};

}  // namespace

BeastUpgradeWindow::BeastUpgradeWindow(std::function<void(int)> selectFunc,
                                       const std::function<void()>& upgradeFunc)
    : BaseWindow("yaosai", "fort_upgrade"), selectFunc_(std::move(selectFunc)) {
  for (const Slot& slot : kSlots) {
    // Holding a reference to the slot is fine here, as kSlots lasts as long as the program.
    get<Button>(slot.button)->AddListener([this, &slot] { selectCallback(slot.number); });
    get<Button>(slot.remove)->AddListener([this, &slot] { deleteSlot(slot.number); });
  }
  get<TextButton>("textbutton1")->AddListener(upgradeFunc);
  // The choice ends with the window, so the table is emptied on closing.
  AddListenerCLose([] { defenceModel->getUpgradeCardTable() = {}; });
  refreshSlot();
}

void BeastUpgradeWindow::refreshSlot() {
  for (const Slot& slot : kSlots) {
    // An empty slot holds 0, for which no card is found; the prompt then takes the place of icon
    // and remove button.
    const BeastCard* card = defenceModel->findCard(defenceModel->getUpgradeCardTable().slot(slot.number));
    find(slot.prompt)->setVisible(!card);
    find(slot.remove)->setVisible(card);
    const auto icon = containLayer->get<Sprite>(slot.icon);
    icon->setVisible(card);
    if (card) setSpriteFrame(*icon, card->row().icon);
  }
  showMainCard();
}

void BeastUpgradeWindow::showMainCard() {
  const BeastCard* card = defenceModel->findCard(defenceModel->getUpgradeCardTable().mainCard);
  for (const char* name : {"strokelabel5", "strokelabel6", "strokelabel7", "subpane1"})
    find(name)->setVisible(card);
  // Without a main card there is nothing to upgrade, so the button is off and the rest is skipped.
  get<TextButton>("textbutton1")->setEnabled(card);
  if (!card) return;

  const int quality = card->row().quality, castle = manorModel->getCastleLevel();
  const int cap = formula::beast_level_exp(quality, card->level + 1);
  const int total = card->exp + defenceModel->getMaterialExp();
  // Never below the present level nor above the castle's: for a card of level 5 whose total would
  // reach 8, a castle of level 7 gives min(7, max(5, 8)) = 7.
  const int forecast = std::min(castle, std::max(card->level, formula::beast_level_of(quality, total)));
  get<Label>("strokelabel5")->setString(zarn::format("Lv.%d  %s", card->level, say(card->row().name)));
  get<Label>("strokelabel6")->setString(say("等级上限", castle));
  get<Label>("strokelabel7")->setString(say("预计升到%d级", forecast));
  get<Label>("subpane1.labelatlas1")->setString(zarn::format("%d/%d", card->exp, cap));
  const auto bar = get<LoadingBar>("subpane1.loadingbar1");
  // Two shares of the same cap: with 30 now, 20 from materials and a cap of 100, the first is 50
  // in 100 and the second 30 in 100.
  bar->SetPercentage(shareOf(total, cap), 1);
  bar->SetPercentage(shareOf(card->exp, cap), 2);
}

void BeastUpgradeWindow::selectCallback(int slot) {
  // Materials need a main card first; otherwise a warning appears, one order above the window.
  if (slot == kMainSlot || defenceModel->getUpgradeCardTable().mainCard != 0) return selectFunc_(slot);
  showDialog(ZORDER_DEFENCE_WINDOW + 1,
             {.content = say("cn_defence_select_card_warning_1"), .width = 450, .height = 280});
}

void BeastUpgradeWindow::deleteSlot(int slot) {
  CardChoice& table = defenceModel->getUpgradeCardTable();
  // The materials were picked for the main card, so they leave with it.
  if (slot == kMainSlot) table = {};
  table.slot(slot) = 0;
  refreshSlot();
}
