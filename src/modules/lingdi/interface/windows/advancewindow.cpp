/*
 * Shows two pages of items that can gain stars, and a panel for the one that is rising at the
 * moment. A tap on an owned item opens a dialog, whose button hands the job to manorService. The
 * window itself follows in refreshOnce(), which compares the item running now with the one
 * remembered in running_: a new one sends off a spark, and one that has ended is celebrated in its
 * cell. showPage() replaces items_, which the list's callbacks read by index.
 */
#include "modules/lingdi/interface/windows/advancewindow.h"

#include "config/color.h"
#include "data/quicken.h"
#include "modules/lingdi/interface/windows/pieces.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/zhuangbei/shared/transfereffect.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/starshow.h"
#include "ui/windowparts.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

using State = StarUpItem::State;

namespace {

constexpr Color kMissingStar{110, 110, 190};

std::string needsInstitute(const StarUpItem& item) {
  return say("需要%d级进阶所", item.cost(item.nextStar()).institute);
}

// What a cell says in the place of the price; empty if it shows that.
std::string statusOf(const StarUpItem& item) {
  // The first match wins, so a running item says so even if its next star needs a higher
  // institute.
  if (!item.isOwned()) return item.GetUnlockDest();
  if (item.state() == State::top) return say("已经达到最高等级");
  if (item.remain() > 0) return say("升级中");
  return item.needsHigherInstitute() ? needsInstitute(item) : std::string();
}

void showCell(Node& cell, const StarUpItem& item) {
  cell.setName(zarn::format("item%d", item.id));
  // Owned, below the top and not rising yet: just these can show a price. With `refused` the
  // institute is too low; `waits` holds for the other items while one is rising.
  const bool rises = item.isOwned() && item.state() != State::top && item.remain() <= 0;
  const bool refused = rises && item.needsHigherInstitute();
  const bool waits = StarUpItem::running() && item.remain() <= 0;
  for (const char* element : {"m_commonSprite0", "m_commonSprite3", "jiage"})
    cell.get<Node>(element)->setGray(!item.isOwned() || refused || waits);
  setSpriteFrame(*cell.get<Sprite>("m_commonSprite0"),
                 item.isOwned() ? item.GetIcon() : item.GetUnlockIcon());
  cell.get<Label>("mingzi")->setString(item.GetName());
  cell.get<StarShow>("star0")->SetNum(StarUpItem::kTopStar);
  for (const auto& missing : cell.get<StarShow>("star0")->getChildren()) missing->setColor(kMissingStar);
  cell.get<StarShow>("star1")->SetNum(item.star());

  const auto status = cell.get<Label>("strokelabel1");
  status->setString(statusOf(item));
  // Set in either case, since the same cell may have been red for its earlier content.
  status->setColor(refused ? config_color_red3 : Color());
  const StarUpCost cost = item.cost(item.nextStar());
  const auto price = cell.get<ResourceCount>("jiage");
  // The counterpart of statusOf(): the price appears where no reason against it is given.
  price->setVisible(rises && !refused);
  price->ChangeIcon(cost.prop ? IconManager::GetCostSmallPropIcon(cost.prop)
                              : IconManager::GetReourceIcon(cost.currency));
  price->setString(cost.amount);
}

std::string buttonText(const StarUpItem& item) {
  switch (item.state()) {
    case State::locked:
      return say("未解锁");
    case State::top:
      return say("满级");
    case State::waiting:
      return say("等待升级完成");
    case State::instituteLow:
      return needsInstitute(item);
    default:
      return say("升星");
  }
}

}  // namespace

AdvanceInstituteWindow::AdvanceInstituteWindow()
    : ManorWindow("lingdi", "manor_advanced"),
      panel_(get<Node>("subpane1")),
      list_(get<CustomTableView>("daoju")) {
  const int level = manorModel->getAdvInsLevel();
  SetTitleText(level == 0 ? say("进阶所") : say("进阶所 Lv.%d", level));
  AddResource();
  tabs_.AddBtn(get<Button>("annniu02"), [this] { showPage(StarUpItem::Kind::magic); });
  tabs_.AddBtn(get<Button>("anniu03"), [this] { showPage(StarUpItem::Kind::spirit); });
  tabs_.SetSelectBtn(get<Button>("annniu02"));
  get<TextButton>("anniu01")->AddListener([this] {
    if (running_) manorService->QuickenUpgrade(running_->job());
  });
  running_ = StarUpItem::running();
  showRunning();
  showPage(StarUpItem::Kind::magic);
  restUnderTaps(*get<TextButton>("anniu01"));
}

void AdvanceInstituteWindow::refreshOnce() {
  RefleshResource();
  // Swaps in the present item and keeps the former one, as both are needed to tell a start from an
  // end.
  const auto before = std::exchange(running_, StarUpItem::running());
  showRunning();
  // No spark without a tap in this window, as there would be no cell for it to leave from.
  if (!before && running_ && tapped_) playFlight();
  list_->DoUpdate();
  // Follows DoUpdate(), so that the list is up to date by then. The cell goes by the name that
  // showCell() gave it.
  if (before && !running_) celebrate(*list_.lock(), zarn::format("item%d", before->id));
}

void AdvanceInstituteWindow::showPage(StarUpItem::Kind kind) {
  // Kept in a member because the callbacks below read it long after this method returns.
  items_ = StarUpItem::all(kind);
  list_->AddCell({.total = static_cast<int>(items_.size()),
                  .update = [this](Node& cell, int index, auto&) { showCell(cell, items_.at(index)); },
                  .tap =
                      [this](Node& cell, int index, auto&) {
                        if (!items_.at(index).isOwned()) return;
                        tapped_ = cell.get<Node>("m_commonSprite0");
                        askToStarUp(items_.at(index));
                      },
                  .direction = ScrollView::Direction::horizontal});
}

void AdvanceInstituteWindow::showRunning() {
  const auto panel = panel_.lock();
  setShown(*panel, {"m_commonSprite4", "tishi"}, !running_);
  setShown(*panel, {"anniu01", "jindutiao", "m_commonSprite0", "m_commonSprite1", "xingxing"},
           running_.has_value());
  if (!running_) return;
  setSpriteFrame(*panel->get<Sprite>("m_commonSprite0"), running_->GetIcon());
  panel->get<Label>("xingxing")->setString(std::to_string(running_->star()));
  showProgress(*panel->get<Node>("jindutiao"), running_->remain(), running_->cost(running_->nextStar()).time);
  panel->get<TextButton>("anniu01")->SetRes(data::time_to_gold(running_->remain()), SPEND_GOLD);
}

void AdvanceInstituteWindow::askToStarUp(const StarUpItem& item) {
  const StarUpCost cost = item.cost(item.nextStar());
  // Weak, because the button's listener below captures it: a strong reference would make the
  // dialog keep itself alive.
  const Weak<LiteFrame> dialog = openDialog("lingdi", "manor_advanced_cursed");
  setSpriteFrame(*dialog->get<Sprite>("m_commonSprite0"), item.GetIcon());
  dialog->get<Label>("strokelabel3")->setString(item.GetName());
  dialog->get<Label>("strokelabel2")->setString(item.effectText(item.nextStar()));
  dialog->get<TimeShow>("timer1")->SetNum(cost.time);

  const auto button = dialog->get<TextButton>("textbutton1");
  button->setString(buttonText(item));
  button->setEnabled(item.state() == State::ready);
  // Otherwise the button stays disabled with the reason as its text, and needs neither price nor
  // listener.
  if (item.state() != State::ready) return;
  if (cost.prop) {
    setPropPrice(*button, cost.prop, cost.amount);
  } else {
    button->AddRes(cost.amount, cost.currency);
  }
  // Holds copies of the item and its cost, as items_ may be replaced while the dialog is open.
  button->AddListener([dialog, item, cost] {
    // Checked at the tap, not when the dialog opens, so resources gained in the meantime count. On
    // a shortage the dialog is not closed here and no job is sent.
    if (!cost.isAffordable()) return reportShortage(cost.currency, cost.amount, cost.prop);
    dialog->CloseFrame();
    manorService->Upgrade(item.job());
  });
}

// A spark leaves the item's cell for the panel.
void AdvanceInstituteWindow::playFlight() {
  resourceProxy->LoadCharacterResource("rec_1006_effect");
  playTransfer({.from = tapped_, .to = panel_->get<Node>("m_commonSprite0")});
}
