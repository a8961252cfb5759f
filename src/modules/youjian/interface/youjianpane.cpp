/*
 * Shows two tabs of battle reports and one of system mails in a single window with two tables.
 * choose() switches the tab, draws what the model already has and asks the service for the list if
 * it hasn't arrived yet. showList() records an arrival in listed_, which stops further requests
 * and allows the note about an empty list. Rows are filled from the model by index, so the counts
 * given in Refresh() must match the lists there.
 */
#include "modules/youjian/interface/youjianpane.h"

#include <algorithm>

#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/hongdian/hongdian_m.h"
#include "modules/paiming/shared/playerpopup.h"
#include "modules/qitajuese/events.h"
#include "modules/qitajuese/xinxi_s.h"
#include "modules/youjian/interface/mailwindow.h"
#include "modules/youjian/interface/youjian_item.h"
#include "modules/youjian/shared/reportrow.h"
#include "modules/youjian/youjian_s.h"
#include "proxy/uimanager.h"
#include "util/sound.h"

// Rows are named from 1, so index 0 is "row1". fillReport() sets the name and reportRow() finds
// the row by it.
static std::string rowName(int index) { return "row" + std::to_string(index + 1); }

MailPane::MailPane() : BaseWindow("lueduo", "plunder_grand") {
  for (const Tab tab : {kDefence, kAttack, kMail}) tabs_.AddBtn(button(tab), [this, tab] { choose(tab); });
  tabs_.SetSelectBtn(button(kDefence));

  const auto reports = get<CustomTableView>("customtableview1"), mails = get<CustomTableView>("youjian");
  // No total is given here; Refresh() sets the number of rows through DoUpdate().
  reports->AddCell({.update = [this](Node& row, int index, auto&) { fillReport(row, index); }});
  reports->AddCellTouched([this](const auto& cell) { openReportMenu(cell->getIndex()); });
  mails->AddCell({.update = [](Node& row, int index, auto&) {
    row.setName("mail" + std::to_string(index + 1));
    showMailRow(row, mailModel->GetSystemMailList().at(index));
  }});
  mails->AddCellTouched([this](const auto& cell) { openMail(cell->getIndex()); });
  choose(kDefence);
}

void MailPane::onExit() {
  // A mail or revenge popup that is still open goes together with the pane.
  if (popup_) popup_->removeFromParent();
  BaseWindow::onExit();
}

std::shared_ptr<Button> MailPane::button(Tab tab) const {
  return get<Button>("anniu0" + std::to_string(tab + 1));
}

void MailPane::choose(Tab tab) {
  tab_ = tab;
  Refresh();
  if (!listed_.contains(tab)) {
    button(tab)->setTouchEnabled(true);  // the next tap asks again, should the list get lost
    if (tab == kMail) {
      mailService->GetSystemMailList();
    } else {
      mailService->getMailList(type());
    }
  }
  // This follows Refresh(), so that the tables have their new row counts before they return to the
  // start.
  for (const char* list : {"customtableview1", "youjian"}) get<CustomTableView>(list)->ResetPosition();
}

void MailPane::showList(Tab tab) {
  listed_.insert(tab);
  // The list may arrive after the player has moved to another tab. It still counts as listed, but
  // the button is locked only if its tab is the current one.
  if (tab == tab_) button(tab)->setTouchEnabled(false);
  Refresh();
}

void MailPane::Refresh() {
  const bool isMail = tab_ == kMail;
  // The table that isn't in use gets zero rows, and type() is asked only on a report tab. The sum
  // below is therefore the length of the current list.
  const int reports = isMail ? 0 : static_cast<int>(mailModel->GetMailList(type()).size());
  const int mails = isMail ? static_cast<int>(mailModel->GetSystemMailList().size()) : 0;
  get<CustomTableView>("customtableview1")->DoUpdate(reports);
  get<CustomTableView>("youjian")->DoUpdate(mails);
  for (const char* name : {"customtableview1", "wenzi01", "wenzi02"}) get<Node>(name)->setVisible(!isMail);
  get<Node>("youjian")->setVisible(isMail);
  get<Label>("kong")->setString(isMail ? say("暂无邮件") : say("暂无战报"));
  // Until the list has arrived, no rows doesn't yet mean no mails, so the note stays hidden.
  get<Label>("kong")->setVisible(listed_.contains(tab_) && reports + mails == 0);
  showDots();
}

void MailPane::showDots() {
  for (const char* dot : {"hongdian1", "hongdian2"})
    get<Node>(dot)->setVisible(mailModel->CheckPlunderMail());
  get<Node>("hongdian3")->setVisible(redpointModel->IsReddenByName("mail"));
}

void MailPane::fillReport(Node& row, int index) {
  const PlunderReport& report = mailModel->GetMailList(type()).at(index);
  row.setName(rowName(index));
  showReport(row, report, type());
  row.get<Button>("anniu02")->AddListener(
      [this, rival = report.role_id, index] { popup_ = takeRevenge(*this, rival, index + 1); });
}

void MailPane::openReportMenu(int index) {
  const int id = mailModel->GetMailList(type()).at(index).role_id;
  const auto viewFortress = [this, id, index] {
    notify(Event::EVENT_VIEWR_DEFENCE, {.roleId = id, .index = index + 1}, "mail");
    ToClose();
  };
  // The action closes this pane, so whileAlive() ties it to the pane's lifetime in case the menu
  // is still there afterwards.
  std::vector<PlayerAction> actions{{say("查看要塞"), whileAlive(this, viewFortress)}};
  // A report with role id 0 has no player to look up, so its menu offers the fortress alone.
  if (id != 0) actions.push_back({say("查看资料"), [id] { viewService->search(id); }});
  showPlayerPopup(actions);
}

void MailPane::openMail(int index) {
  sound->playEffect(SOUND_FUNCTION_CLICK);
  const SystemMail& mail = mailModel->GetSystemMailList().at(index);
  // The reference points into the model's list, so the window takes what it needs before the mail
  // is reported as read.
  popup_ = openWindow<MailWindow>(ZORDER_ANNOUNCE, mail);
  mailService->ReadMail(mail.id());
}

std::shared_ptr<Node> MailPane::reportRow(int index) const {
  const auto cell = get<CustomTableView>("customtableview1")->cellAt(index);
  // The table may have no cell for the index, and then the result is null, which both tutorial
  // lookups below must expect.
  return cell ? cell->find(rowName(index)) : nullptr;
}

std::optional<GuideComponentInfo> MailPane::GetResLayer() const {
  const auto row = reportRow(0);
  if (!row) return std::nullopt;
  const Rect first = row->find("ldziyuan01")->getBoundingBox(),
             last = row->find("ldziyuan03")->getBoundingBox();
  // The area runs from the left edge of the first item to the right edge of the third, in the
  // row's coordinates. With the first at 40 and the third at 160 with a width of 50, it is 170
  // wide.
  return GuideComponentInfo{first.x, first.y, last.x + last.width - first.x, first.height, row};
}

std::shared_ptr<Node> MailPane::GetRevengeBtn() const {
  const auto& reports = mailModel->GetMailList(ReportType::defence);
  const auto open = std::ranges::find(reports, kRevengePossible, &PlunderReport::status);
  // The position in the list is also the row index. The result is null on another tab, without a
  // report open to revenge, or when its row has no cell.
  const auto row = tab_ == kDefence && open != reports.end()
                       ? reportRow(static_cast<int>(open - reports.begin()))
                       : nullptr;
  return row ? row->find("anniu02") : nullptr;
}
