#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"
#include "modules/lingdi/shared/buildings.h"

class CustomTableView;

// The techs of the military or the plunder institute, a column each.
class InstituteWindow : public ManorWindow {
 public:
  explicit InstituteWindow(Manor institute);

  void refreshView() override;
  void refreshOnce() override;

 private:
  void showColumn(Node& column, int tech);
  void askToResearch(int tech);
  bool isResearching() const;

  Manor institute_;
  std::vector<int> techs_, levels_;  // each tech, and the level that the player has seen
  Weak<CustomTableView> list_;
};
