#pragma once

#include "ui/basepane.h"
#include "ui/tabgroup.h"

struct Vo_Juese_Class;

// A hero's attributes and, on a second tab, his skills. A tap anywhere else closes it.
class AttributeWindow : public BaseWindow {
 public:
  explicit AttributeWindow(const Vo_Juese_Class& hero);

 private:
  void showAttributes(const Vo_Juese_Class& hero);
  void showSkills(const Vo_Juese_Class& hero);
  void showTab(bool skills);

  TabGroup tabs_;
};

// Level, name and power, under the hero's portrait.
void showHeroCaption(Node& window, const Vo_Juese_Class& hero);
