/*
 * Lists the pieces that can serve to advance the selected one, and carries out the player's pick.
 * materials_ is the shared state: showMaterials() fills it together with the grid, and drawCard()
 * and pick() use a card's place as an index into it. pick() opens a dialog, whose confirmation is
 * dispatched as an event; refresh_advOnwer() later plays the transfer and lists the materials
 * anew.
 */
#include "modules/zhuangbei/interface/advancetab.h"

#include "config/zorder.h"
#include "modules/zhuangbei/interface/advancedialog.h"
#include "modules/zhuangbei/shared/transfereffect.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "proxy/guide.h"
#include "util/descmanager.h"

// The tutorial has its own numbers for the slots: the ring is 3 and the armour 5.
static constexpr int kGuideNumbers[] = {1, 2, 5, 4, 3};

AdvanceTab::AdvanceTab() : GridTab(EQUIP_ADVANCE, say("没有可用于改造的装备，可在普通副本中获得")) {}

void AdvanceTab::onOpen() { reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_MANOR_ADV_BTN"}); }

void AdvanceTab::onSelect() {
  // Asks the server only while the list is missing; what the model already holds is shown without
  // waiting.
  if (!isListed()) equipService->OpenEquipList();
  showMaterials();
  // Slots count from 1, the array from 0: slot 3 reads index 2 and reports 5, slot 5 reports 3.
  reportGuide(GEvent::GEVENT_CLICK, {zarn::format("OP_GEVENT_ADV_EQUIP%d", kGuideNumbers[slot() - 1])});
}

void AdvanceTab::refresh_adv() {
  setListed();
  showMaterials();
}

void AdvanceTab::showMaterials() {
  materials_ = equipModel->GetCanUpgradeMaterial(selected());
  fillGrid(idsOf(materials_));
}

void AdvanceTab::refresh_advOnwer() {
  refreshOnce();
  // The grid is refilled only on arrival, because the effect starts from the card of the piece
  // just used. The tab may be closed before that, hence whileAlive().
  playTransfer({.from = cardOf(picked_), .to = selectedCell(), .onArrival = whileAlive(this, [this] {
                                                                 refresh_adv();
                                                               })});
}

void AdvanceTab::drawCard(Node& card, std::size_t place) {
  const Vo_Zhuangbei_Class& piece = materials_.at(place).eq;
  const bool usable = canAdvance(selected(), piece);
  // The number is the gain in power over the selected piece; for a card that can't be used it is
  // hidden again below.
  showCard(card, {piece.GetIconFileName(), piece.prefix,
                  equipModel->GetPower(piece) - equipModel->GetPower(selected())});
  card.get<Label>("wenzi01")->setString(DescManager::GetEquipSuitQuality(piece.quality));
  card.get<Node>("m_image6")->setGray(!usable);
  if (usable) return;
  card.get<Node>("labelatlas1")->setVisible(false);
  card.get<Node>("labelatlas2")->setVisible(false);
}

void AdvanceTab::pick(std::size_t place) {
  // A copy, since materials_ may be refilled while the dialog is open.
  const BagEquip material = materials_.at(place);
  // One dialog at a time, and no dialog for a piece that has left the bag since the grid was
  // drawn.
  if (dialog_ || !equipModel->GetEquipList().contains(material.id)) return;
  if (!canAdvance(selected(), material.eq)) {
    dialog_ = openWindow<AdvanceRoute>(ZORDER_MAIN_DAILOG, material.eq);
    return;
  }
  // Kept for refresh_advOnwer(), which looks up the card by this id.
  picked_ = material.id;
  equipService->Checkequip(material.id);
  // Both ids are fixed now, so the request concerns the pieces compared in the dialog, whatever is
  // selected when the player confirms.
  const auto confirm = whileAlive(this, [this, worn = selected().id, id = material.id](int cost) {
    Dispatch(Event::EVENT_EQUIP_DEGREEUPEQUIP, {.id_my = worn, .cost = cost, .id = id});
  });
  dialog_ = openWindow<AdvanceDialog>(ZORDER_MAIN_DAILOG, selected(), material.eq, confirm);
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_ADV_EQUIP_CARD"});
}

Weak<Node> AdvanceTab::getAdvSureBtn() const { return dialog_ ? dialog_->find("anniu01") : nullptr; }

// Has three answers: an empty node if there is no material or the first one can't be used, the
// card of the first suitable piece, and no value at all if none suits. Callers must tell the first
// from the last.
std::optional<Weak<Node>> AdvanceTab::getAdvEquip() const {
  if (materials_.empty() || !canAdvance(selected(), materials_.front().eq)) return Weak<Node>();
  for (const auto& [id, seen, piece] : materials_) {
    // Suitable means usable, within the selected piece's level and no weaker: at level 30 with
    // power 500, a piece that needs 30 and has 500 still passes.
    const bool better = canAdvance(selected(), piece) && piece.info().next_lv <= selected().level &&
                        equipModel->GetPower(piece) >= equipModel->GetPower(selected());
    if (better && cardOf(id)) return cardOf(id);
  }
  return {};
}
