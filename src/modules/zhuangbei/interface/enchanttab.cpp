/*
 * Lists the bag's stones as cards and puts the picked one on the selected piece. A pick opens the
 * dialog, its answer goes to the server, and the result comes back through ShowEnchStoneRet. The
 * stones shown are a copy taken by showStones, so they can lag behind the model until the next
 * refill.
 */
#include "modules/zhuangbei/interface/enchanttab.h"

#include "config/zorder.h"
#include "modules/zhuangbei/interface/enchantdialog.h"
#include "modules/zhuangbei/shared/transfereffect.h"
#include "proxy/callserver.h"
#include "ui/toast.h"

EnchantTab::EnchantTab() : GridTab(EQUIP_ENCHANT, say("没有附魔石，可在魔王副本中获得")) {}

void EnchantTab::onSelect() {
  if (!isListed()) equipService->getEnchStoneList();
  showStones();
}

void EnchantTab::RefreshWithStoneView() {
  setListed();
  showStones();
}

void EnchantTab::showStones() {
  stones_ = equipModel->GetStonesByPower();
  fillGrid(idsOf(stones_));
}

// The worn pieces are redrawn at once, but the grid is refilled only when the animation ends:
// cardOf needs the old ids to find the card of the stone just used.
void EnchantTab::ShowEnchStoneRet(const EnchantResult& result) {
  refreshOnce();
  const auto finish = [this, lost = result.code == enchant_code::stoneLost] {
    if (lost) showToast({say("附魔失败!"), MSG_STENGTH_FAILD});
    RefreshWithStoneView();
  };
  playTransfer({.from = cardOf(result.id), .to = selectedCell(), .onEnd = whileAlive(this, finish)});
}

void EnchantTab::drawCard(Node& card, std::size_t place) {
  const Vo_Fumoshi_Class& stone = stones_.at(place).vo;
  showCard(card, {stone.GetIconFileName(), stone.prefix, powerChange(selected(), stone)});
  card.get<Node>("wenzi01")->setVisible(false);
  card.get<Node>("m_image6")->setVisible(false);
}

// Taps are ignored while a dialog is open, and for a card whose stone has already left the bag, as
// can happen before the grid is refilled.
void EnchantTab::pick(std::size_t place) {
  const BagStone& stone = stones_.at(place);
  if (dialog_ || !equipModel->GetEnchStoneList().contains(stone.id)) return;
  equipService->checkEnch(stone.id);
  // The ids are copied now, so the request still names this piece and this stone if the selection
  // or the list changes before the player answers.
  const auto confirm = whileAlive(this, [this, worn = selected().id, id = stone.id](auto how) {
    callServer<pb::equip::OnEquipEnchanting>(
        this, {.send = [=] { equipService->EquipEnchanting(how, worn, id); },
               .failed = [] { equipService->getEnchStoneList(); }});  // a lost reply may have used it up
  });
  dialog_ = openWindow<EnchantDialog>(ZORDER_MAIN_DAILOG, selected(), stone.vo, confirm);
}
