#pragma once

#include <optional>
#include <set>

#include "modules/youjian/youjian_m.h"
#include "proxy/guide.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"

// The mailbox: defence reports, attack reports and system mail. A tab asks for its list until that has come.
class MailPane : public BaseWindow {
 public:
  enum Tab { kDefence, kAttack, kMail };

  MailPane();

  void Refresh();          // from the model; the list stays where it is
  void showDots();         // of the tabs
  void showList(Tab tab);  // it has come

  // For the tutorial: the loot of the first report, and the first revenge that is possible and in view.
  std::optional<GuideComponentInfo> GetResLayer() const;
  std::shared_ptr<Node> GetRevengeBtn() const;

 protected:
  void onExit() override;

 private:
  std::shared_ptr<Button> button(Tab tab) const;
  void choose(Tab tab);
  ReportType type() const { return tab_ == kAttack ? ReportType::attack : ReportType::defence; }
  std::shared_ptr<Node> reportRow(int index) const;  // null when it is out of view
  void fillReport(Node& row, int index);
  void openReportMenu(int index);
  void openMail(int index);

  TabGroup tabs_;
  Tab tab_ = kDefence;
  std::set<Tab> listed_;  // those whose list has come
  Weak<Node> popup_;      // a question or a mail, which closes with the mailbox
};
