#pragma once

#include <vector>

#include "ui/basepane.h"
#include "ui/customtableview.h"
#include "ui/textbutton.h"
#include "util/taplock.h"
#include "zarn/subject.h"

struct Vo_Jineng_Class;

// The training camp: the hero's skills in the order in which they open, and what the next level of the
// selected one brings and costs. Rows count from 0.
class TrainingCamp : public BaseWindow, public subject {
 public:
  TrainingCamp();

  void Open();  // selects the first skill; the controller calls it once it listens
  void updatePane();
  void playAni(int row);  // from the button to that skill

  // For the tutorial.
  Weak<Node> GetSkillButton(int row) const;
  Weak<Node> GetUpgradeButton() const { return button_; }
  int selected() const { return selected_; }
  Weak<Node> GetSkillDecBg() const { return hint_; }

 private:
  const Vo_Jineng_Class* skillIn(int row) const;
  void drawRow(Node& item, int row) const;
  void selectSkill(int row);
  void drawDetail();
  void drawEffects(const Vo_Jineng_Class& skill, bool atTop);
  void upgrade();

  const std::vector<int> skills_;
  int selected_ = 0;
  TapLock tapLock_{400};
  const Weak<CustomTableView> list_ = get<CustomTableView>("zipane.jineng");
  const Weak<TextButton> button_ = get<TextButton>("anniu01");
  Weak<Node> hint_;
};
