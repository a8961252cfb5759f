#pragma once

#include "ui/basepane.h"
#include "ui/tabgroup.h"

// The game's help: a tab for each topic. It opens with none chosen for a topic that games_help() lacks.
class HelpWindow : public BaseWindow {
 public:
  explicit HelpWindow(int topic);

 private:
  TabGroup tabs_;
};
