#pragma once

#include "ui/basepane.h"
#include "ui/tabgroup.h"

// The events of the closed test: two posters, and three announcements whose tabs are hidden. It only informs.
class ClosedTestWindow : public BaseWindow {
 public:
  ClosedTestWindow();

  void showAnnouncementTabs();  // for the harness

 private:
  void select(std::size_t tab);

  TabGroup tabs_;
};
