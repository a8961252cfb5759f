#pragma once

#include <optional>

#include "modules/lingdi/interface/windows/manorwindow.h"
#include "modules/lingdi/starups.h"
#include "ui/tabgroup.h"

class CustomTableView;

// The advance institute at work: a page of cursed items and one of spirits, and the star-up that runs.
class AdvanceInstituteWindow : public ManorWindow {
 public:
  AdvanceInstituteWindow();

  void refreshView() override { showRunning(); }
  void refreshOnce() override;

 private:
  void showPage(StarUpItem::Kind kind);
  void showRunning();
  void askToStarUp(const StarUpItem& item);
  void playFlight();

  Weak<Node> panel_;
  Weak<CustomTableView> list_;
  TabGroup tabs_;
  std::vector<StarUpItem> items_;  // of the page
  std::optional<StarUpItem> running_;
  Weak<Node> tapped_;  // the picture of the item that was tapped last
};
