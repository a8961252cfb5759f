/*
 * Shows the factory's queue, the cursed items on offer and those the role holds, and sends the
 * orders to produce, cancel and finish at once. After a push refreshOnce fills the slots and the
 * held items and then goes on to refreshView, which the clock also runs by itself. refreshView
 * rebuilds queue_ from the model before it has the list redraw, because the cells look up their
 * batch in queue_.
 */
#include "modules/lingdi/interface/windows/factorywindow.h"

#include <algorithm>
#include <utility>

#include "config/rules.h"
#include "data/magic.h"
#include "data/quicken.h"
#include "formula/territory.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lingdi/starups.h"
#include "modules/shangdian/shared/checkcost.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"
#include "ui/starshow.h"
#include "ui/windowparts.h"
#include "util/pictures.h"
#include "zarn/log.h"

namespace {

constexpr int kSlots = 4, kHeldSlots = 8;
// A pane's number is the first of its group plus the slot: slot 2 is subpane3 while locked and
// subpane7 once unlocked, and held items take subpane9 to subpane16.
constexpr int kFirstLocked = 1, kFirstUnlocked = 5, kFirstHeld = 9;  // numbers of the layout's panes

StarUpItem cursedItem(int magic) { return {StarUpItem::Kind::magic, magic}; }

void showItem(const Node& cell, const char* picture, int magic) {
  setSpriteFrame(*cell.get<Sprite>(picture), ManorModel::getCurseImg(magic));
  cell.get<StarShow>("star1")->SetNum(cursedItem(magic).star());
}

// Until the server has answered, neither the price of the queue nor its positions are known.
bool awaitQueue() {
  return awaitOrder<pb::manor::ProductMagic>() || awaitOrder<pb::manor::CancelProductMagic>() ||
         awaitOrder<pb::manor::QuickenProductMagic>();
}

void produce(const data::MagicRow& magic) {
  if (checkcost::canPayOrWarn(SPEND_JEWEL, magic.jewel)) manorService->ProductMagic(magic.id);
}

}  // namespace

// Skipped batches are counted too, because the position is what CancelProductMagic sends back.
// With the second of three batches skipped, the rows carry 1 and 3.
std::vector<QueueRow> GetMagicProducts() {
  std::vector<QueueRow> rows;
  int position = 0;
  for (const MagicBatch& batch : manorModel->products()) {
    ++position;
    const int each = Row(data::magic_upgrade().find(batch.id))->time;
    // Tested ahead of the formulas below, which are given this time per piece.
    if (each <= 0) {
      vellog("the queued cursed item [%s] has no production time", batch.id);
      continue;
    }
    rows.push_back({position, batch.id, formula::piecesLeft(batch.remain, each), each,
                    formula::secondsToNextPiece(batch.remain, each)});
  }
  return rows;
}

FactoryWindow::FactoryWindow()
    : ManorWindow("lingdi", "manor_cursed"),
      panel_(get<Node>("gongchang")),
      list_(get<CustomTableView>("customtableview1")) {
  AddResource();
  get<TextButton>("textbutton1")->AddListener([] {
    if (manorModel->getIsHaveDamn_p() && !awaitQueue()) manorService->QuickenProductMagic();
  });
  // The queue moves to the right, toward the arrow.
  fillRow(*list_.lock(), kCurseQueue,
          [this](Node& cell, int index, auto&) { showQueueCell(cell, kCurseQueue - index); });
  FactoryWindow::refreshOnce();
  restUnderTaps(*get<TextButton>("textbutton1"));
}

void FactoryWindow::refreshOnce() {
  const int level = manorModel->level(Manor::DamnFactory);
  SetTitleText(level == 0 ? say("咒物工厂") : say("咒物工厂 Lv.%d", level));
  RefleshResource();
  const auto& magics = data::magic_upgrade().rows();
  for (int slot = 0; slot < std::min<int>(kSlots, static_cast<int>(magics.size())); ++slot)
    showSlot(slot, magics[slot].id);
  showHeld();
  FactoryWindow::refreshView();
}

void FactoryWindow::refreshView() {
  queue_ = GetMagicProducts();
  const auto panel = panel_.lock();
  // Read from the model and not from queue_: if every batch was skipped there, the time and the
  // button still show.
  const bool idle = manorModel->products().empty();
  setShown(*panel, {"m_commonSprite13", "tishi"}, idle);
  setShown(*panel, {"customtableview1", "m_commonSprite9", "m_commonSprite0", "timer1", "textbutton1"},
           !idle);
  const int total = manorModel->getDamnTimeAll();
  panel->get<TimeShow>("timer1")->SetNum(total);
  const auto finish = panel->get<TextButton>("textbutton1");
  const int price = data::time_to_gold(total);
  finish->SetRes(price, SPEND_GOLD);
  // exchange stores the new price and hands back the old one, so it has to run at each refresh.
  // From 10 to 12 the button rests, from 12 to 11 it does not. price_ starts at the highest int,
  // so the first fill never rests it.
  if (std::exchange(price_, price) < price) finish->rest();  // until the player could see it
  list_->DoUpdate();
}

void FactoryWindow::showSlot(int slot, int magic) {
  const StarUpItem item = cursedItem(magic);
  const auto locked = panel_->get<Node>(zarn::format("subpane%d", kFirstLocked + slot));
  const auto unlocked = panel_->get<Node>(zarn::format("subpane%d", kFirstUnlocked + slot));
  locked->setVisible(!item.isOwned());
  unlocked->setVisible(item.isOwned());
  for (const auto& cell : {locked, unlocked}) {
    cell->get<Label>("mingzi")->setString(item.GetName());
    cell->get<Button>("button1")->AddListener([this, magic] { showDialog(magic); });
  }
  setSpriteFrame(*locked->get<Sprite>("m_commonSprite1"), item.GetUnlockIcon());
  locked->get<Label>("strokelabel1")->setString(item.GetUnlockDest());

  // The id comes from this table's own rows, so the row is found. The listener below keeps the
  // pointer, which must stay valid for as long as the button can be tapped.
  const data::MagicRow* row = data::magic_upgrade().find(magic);
  showItem(*unlocked, "m_commonSprite0", magic);
  unlocked->get<Label>("strokelabel1")->setString(std::to_string(row->jewel));
  unlocked->get<Button>("button2")->AddListener([row] { produce(*row); });
}

// Items with a count of 0 take no pane, and the others close up without gaps; a ninth would find
// no pane. The pointers lead into the role's own data and are not kept beyond this call.
void FactoryWindow::showHeld() {
  std::vector<const Vo_Zhouwu_Class*> held;
  for (const auto& [id, magic] : roleModel->GetCurrentRole().magics)
    if (magic.count > 0) held.push_back(&magic);
  for (int slot = 0; slot < kHeldSlots; ++slot) {
    const auto cell = panel_->get<Node>(zarn::format("subpane%d", kFirstHeld + slot));
    cell->setVisible(slot < std::ssize(held));
    if (!cell->isVisible()) continue;
    showItem(*cell, "m_commonSprite1", held[slot]->id);
    cell->get<Label>("strokelabel1")->setString(zarn::format("x%d", held[slot]->count));
  }
}

// The list passes kCurseQueue minus its index, so its first cell is the last position and its last
// cell is position 1. A position without a row, whether past the end or skipped, gives an emptied
// cell.
void FactoryWindow::showQueueCell(Node& cell, int position) const {
  cell.setName(zarn::format("batch%d", position));
  const auto row = std::ranges::find(queue_, position, &QueueRow::position);
  setShown(cell, {"m_commonSprite1", "button1", "m_commonSprite0", "labelatlas1", "star1"},
           row != queue_.end());
  setShown(cell, {"subpane1"}, row != queue_.end() && position == 1);
  if (row == queue_.end()) return;
  showItem(cell, "m_commonSprite1", row->id);
  cell.get<Label>("labelatlas1")->setString(std::to_string(row->count));
  showProgress(*cell.get<Node>("subpane1"), row->secondsToNext, row->secondsEach);
  // Captures the position and not the row, since refreshView replaces queue_ and would leave the
  // iterator dangling.
  cell.get<Button>("button1")->AddListener([position] {
    if (!awaitQueue()) manorService->CancelProductMagic(position);
  });
}

void FactoryWindow::showDialog(int magic) {
  const StarUpItem item = cursedItem(magic);
  const data::MagicRow& row = *data::magic_upgrade().find(magic);
  const Weak<LiteFrame> dialog = openDialog("lingdi", "manor_cursed_i");
  dialog->SetClose(false);
  setSpriteFrame(*dialog->get<Sprite>("roleicon"), item.GetIcon());
  dialog->get<Label>("mingzi01")->setString(item.GetName());
  dialog->get<Label>("shuoming")->setString(item.effectText(item.star()));

  // The layout's loading panes serve as plain lines here, so their bar is hidden.
  const auto showLine = [&](const char* name, const char* icon, const char* caption) {
    const auto line = dialog->get<Node>(name);
    setSpriteFrame(*line->get<Sprite>("m_commonSprite0"), icon);
    setDisplayFrame(*line->get<Sprite>("m_commonSprite1"), caption);
    line->get<Node>("loadingbar1")->setVisible(false);
  };
  showLine("loading01", "ui_main_up_resources_icon02.png", "ui_territory_text25.png");
  showLine("loading02", "ui_role_icon_timer.png", "ui_territory_text16.png");
  dialog->get<Label>("loading01.labelatlas1")->setString(std::to_string(row.jewel));
  dialog->get<TimeShow>("loading02.timer1")->SetNum(row.time);

  // Reaching the level is enough: an item of level 3 shows its price at factory level 3 and the
  // requirement at level 2.
  const bool unlocked = item.unlockLevel() <= manorModel->level(Manor::DamnFactory);
  setShown(*dialog.lock(), {"strokelabel1", "ziyuan01"}, unlocked);
  setShown(*dialog.lock(), {"bunengsj"}, !unlocked);
  dialog->get<ResourceCount>("ziyuan01")->setString(row.jewel);
  showRequirement(*dialog->get<Node>("bunengsj"), say("需要%d级咒物工厂", item.unlockLevel()),
                  {SPEND_JEWEL, row.jewel});
}
