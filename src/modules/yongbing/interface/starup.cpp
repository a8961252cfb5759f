/*
 * Lets the player fill four slots with cards and ask for a star-up. The chosen uids live in the
 * model's upgrade table, so each change writes the table first and then calls refreshSlot, which
 * draws everything from it. A tap on the main button only sends an event; the outcome comes in
 * through RefreshMainCard, which drops the materials, plays the effects and opens the result
 * window. Closing the window resets the table.
 */
#include "modules/yongbing/interface/starup.h"

#include <algorithm>

#include "config/sounds.h"
#include "config/zorder.h"
#include "formula/share.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "proxy/animationproxy.h"
#include "ui/dialog.h"
#include "ui/loadingbar.h"
#include "ui/toast.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr int kMainSlot = CardPick::kMainSlot;
constexpr int kRareQuality = 3;  // purple
constexpr int kCancel = 2;       // the answer of a dialog

// Indexed by slot number minus one. The layout counts differently: slot 2 is button3 and slot 4 is
// button2.
constexpr struct {
  const char *button, *head, *rim, *hint;
  float glow;  // the scale of the effect when this is the last filled slot
} kSlots[] = {{"button1", "m_commonSprite0", "pinjie01", "wenzi02", 0},
              {"button3", "m_commonSprite2", "pinjie02", "wenzi03", 0.8F},
              {"button4", "m_commonSprite3", "pinjie03", "wenzi05", 1.0F},
              {"button2", "m_commonSprite1", "pinjie04", "wenzi04", 1.2F}};
constexpr int kSlotCount = std::size(kSlots);

// The numbers of the sprites of each star, and of what covers it until it is earned.
constexpr int kStars[formula::kTopCardStar] = {4, 5, 7, 8, 9, 10, 11, 12, 13, 14};
// Both arrays are indexed by star minus one: the second star is sprite 5, and its cover is sprite
// 6.
constexpr int kCovers[formula::kTopCardStar] = {15, 6, 16, 17, 18, 19, 20, 21, 22, 23};

std::string spriteName(int number) { return zarn::format("m_commonSprite%d", number); }

// Null means an empty slot to all callers, so a slot whose card the model can't find is drawn and
// tapped like an empty one.
const MercenaryCard* cardIn(int slot) {
  return mercenaryModel->GetMercenaryDataById(mercenaryModel->GetUpgradeTable().slot(slot));
}

// Why the card can't be starred up now; empty when it can.
std::string obstacle(const MercenaryCard& card) {
  // The first reason found is the one told: a card at the top star gets this message even when
  // materials are missing too.
  if (card.star >= formula::kTopCardStar) return say("佣兵已达最高星级");
  if (!formula::card_may_rise(card.star, manorModel->getAdvInsLevel())) return say("进阶所等级不足");
  if (mercenaryModel->GetUpgradeTable().materials().empty()) return say("没有材料卡，无法升星");
  return "";
}

}  // namespace

StarUpWindow::StarUpWindow() : BaseWindow("lingdi", "manor_advanced_role") {
  SetTitleVis(true);
  for (int slot = 1; slot <= kSlotCount; ++slot)
    pane_->get<Button>(kSlots[slot - 1].button)->AddListener([this, slot] { tapSlot(slot); });
  pane_->get<TextButton>("anniu01")->AddListener([this] { checkAndAsk(); });
  AnimationProxy::Play(*pane_->get<Sprite>("guang"), "mercenary_upgrade_effect",
                       {.times = AnimationProxy::forever});
  // The table is reset before the event goes out, so listeners don't find the old choice in it.
  AddListenerCLose([] {
    mercenaryModel->SetUpgradeTable();
    notify(Event::EVENT_MERCENARY_UPGRADE_HIDE);
  });
}

void StarUpWindow::refreshSlot() {
  drawSlots();
  drawMainCard();
  drawGlow();
  warnOfRareMaterial();
}

void StarUpWindow::showRefill() {
  pane_->get<TextButton>("anniu01")->rest();
  refreshSlot();
}

void StarUpWindow::RefreshMainCard(const MercenaryCard& card, int oldStar) {
  const auto button = pane_->get<TextButton>("anniu01");
  button->rest();
  // Must come before the refresh, which would otherwise draw the old materials again and might
  // warn about them.
  mercenaryModel->GetUpgradeTable().minorCard = {};
  refreshSlot();
  // A card may gain experience without reaching a new star. The redrawn progress bar is then all
  // that the player sees.
  if (card.star <= oldStar) return;
  celebrate(oldStar, card.star);
  // Above a warning about the next materials, which it hides.
  openWindow<StarUpResult>(ZORDER_MAIN_DAILOG + 1, card, oldStar,
                           whileAlive(this, [button] { button->rest(); }));
}

// An empty slot opens the picker and a filled one is emptied. A material slot needs a main card
// first; without one the table is reset and the player is told.
void StarUpWindow::tapSlot(int slot) {
  if (slot != kMainSlot && !cardIn(kMainSlot)) {
    mercenaryModel->SetUpgradeTable();
    refreshSlot();
    showDialog(ZORDER_DEFENCE_WINDOW + 1, {.content = say("您没有选择主卡"), .width = 450, .height = 280});
  } else if (!cardIn(slot)) {
    MercenaryPicker::Show({.deployFunc = whileAlive(this, [this, slot](int uid) { fillSlot(slot, uid); }),
                           .upgradeSlot = slot});
  } else {
    // Without the main card its materials have no purpose, so they go with it. Emptying slot 3
    // leaves the other slots as they are.
    if (slot == kMainSlot) mercenaryModel->SetUpgradeTable();
    mercenaryModel->GetUpgradeTable().slot(slot) = 0;
    refreshSlot();
  }
}

void StarUpWindow::fillSlot(int slot, int uid) {
  // Materials may be left from a star-up whose window was closed early; no card is its own material.
  CardChoice& table = mercenaryModel->GetUpgradeTable();
  // If card 57 is a material in slot 3 and is now picked as the main card, slot 3 becomes 0. This
  // has to precede the assignment: done afterwards, it would wipe a material that has just been
  // put in.
  std::ranges::replace(table.minorCard, uid, 0);
  table.slot(slot) = uid;
  // Done before the redraw, so that whatever this changes in the table is drawn at once.
  if (slot == kMainSlot) mercenaryModel->SetAutoCardMaterial(true);
  refreshSlot();
}

void StarUpWindow::drawSlots() {
  for (int slot = 1; slot <= kSlotCount; ++slot) {
    const auto& names = kSlots[slot - 1];
    const MercenaryCard* card = cardIn(slot);
    const auto head = pane_->get<Sprite>(names.head), rim = pane_->get<Sprite>(names.rim);
    pane_->get<Label>(names.hint)->setVisible(!card);
    head->setVisible(card != nullptr);
    rim->setVisible(card != nullptr);
    // The visibility is set before this check, so that a slot just emptied loses its old head and
    // rim.
    if (!card) continue;
    setDisplayFrame(*head, IconManager::GetCardUpgradeIcon(card->mercenary_id));
    setDisplayFrame(*rim, IconManager::GetQualityImg(card->quality));
  }
}

void StarUpWindow::drawMainCard() {
  const MercenaryCard* card = cardIn(kMainSlot);
  const int star = card ? card->star : 0;
  // A card with three stars hides the first three covers and shows the rest. Without a card the
  // star count is 0 and each cover shows.
  for (int i = 0; i < formula::kTopCardStar; ++i)
    pane_->get<Node>(spriteName(kCovers[i]))->setVisible(i >= star);
  // A main card is enough to enable the button. Missing materials, a low building level or the top
  // star are explained by checkAndAsk after the tap.
  pane_->get<TextButton>("anniu01")->setEnabled(card);
  pane_->get<Label>("mingzi")->setString(card ? say(data::mercenary_all_base().find(card->mercenary_id)->name)
                                              : "");

  const bool grows = card && star < formula::kTopCardStar;
  for (const char* part : {"jindutiao01", "wenzi01"}) pane_->get<Node>(part)->setVisible(grows);
  // At the top star there is no next one to progress towards, so the hidden bar and text are not
  // filled.
  if (!grows) return;
  const auto [progress, need] = formula::card_star_progress(star, card->exp);
  pane_->get<Label>("jindutiao01.labelatlas1")->setString(zarn::format("%d/%d", progress, need));
  pane_->get<LoadingBar>("jindutiao01.loadingbar1")->SetPercentage(shareOf(progress, need));
  pane_->get<Label>("wenzi01")->setString(say("可获得经验%d", mercenaryModel->GetMaterialExp()));
}

// The last filled slot sets the size: with slots 1 and 3 filled the scale is 1.0, whether or not
// slot 2 is. The main card alone gives 0, which hides the effect.
void StarUpWindow::drawGlow() {
  float scale = 0;
  for (int slot = 1; slot <= kSlotCount; ++slot)
    if (cardIn(slot)) scale = kSlots[slot - 1].glow;
  const auto glow = pane_->get<Sprite>("guang");
  glow->setVisible(scale > 0);
  if (scale > 0) glow->setScale(scale);
}

void StarUpWindow::celebrate(int oldStar, int star) {
  sound->playEffect(SOUND_STAR);
  // One effect for each star gained: going from 3 to 5 uses kStars[3] and kStars[4], the sprites 8
  // and 9. The bounds keep the index inside the array.
  for (int i = std::max(oldStar, 0); i < std::min(star, formula::kTopCardStar); ++i) {
    const auto earned = pane_->get<Sprite>(spriteName(kStars[i]));
    AnimationProxy::PlayOnce(*earned->getParent(), "mercenary_upgrade_star", earned->getPosition(), 1);
  }
}

// Runs at each refresh, so `warned_` is set before the dialog opens; otherwise each redraw would
// open another one. Any answer but cancel leaves it set for as long as the window lives.
void StarUpWindow::warnOfRareMaterial() {
  const auto isRare = [](int uid) {
    const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(uid);
    return card && card->quality >= kRareQuality;
  };
  if (warned_ || std::ranges::none_of(mercenaryModel->GetUpgradeTable().minorCard, isRare)) return;
  warned_ = true;
  const auto answered = [this](int button) {
    if (button != kCancel) return;
    warned_ = false;
    // Cancel removes all materials and keeps the main card. The refresh then finds no rare
    // material and does not ask again.
    mercenaryModel->GetUpgradeTable().minorCard = {};
    refreshSlot();
  };
  showDialog(
      ZORDER_MAIN_DAILOG,
      {.content = say("材料卡牌中包含了紫色或者紫色以上警告"), .func = whileAlive(this, answered), .num = 2});
}

void StarUpWindow::checkAndAsk() {
  const MercenaryCard* card = cardIn(kMainSlot);
  if (!card) return;
  if (const std::string why = obstacle(*card); !why.empty()) return showAlert({why, MSG_WARM});
  // Disabled before the event is sent, so that a second tap can't ask twice. The next refresh
  // enables it again if the main card is still there.
  pane_->get<TextButton>("anniu01")->setEnabled(false);
  notify(Event::EVENT_MERCENARY_UPGRADE);
}
