#pragma once

#include "modules/zhuangbei/events.h"
#include "ui/basepane.h"
#include "ui/button.h"
#include "ui/customtableview.h"
#include "valueobject/zhuangbei_vo.h"
#include "zarn/subject.h"

// What the four tabs of the blacksmith share: the frame, and the column of the five worn pieces, of which the
// selected one is worked on. Slots count down that column from 1.
class Blacksmith : public BaseWindow, public subject {
 public:
  void Open();     // selects the weapon; the controller calls it once it listens
  void Dismiss();  // with its dialog, silently

  void refreshOnce();  // the hero has changed
  void UpdateGiantBtn(bool isUpgrade = true);

  Weak<Node> revealSlot(int slot);  // scrolls its cell into view
  Weak<Node> appraisalButton() const { return appraisal_; }

 protected:
  explicit Blacksmith(EquipTab tab);

  virtual void onOpen() {}
  virtual void onSelect() { drawPage(); }
  virtual void drawPage() = 0;

  int slot() const { return slot_; }
  const Vo_Zhuangbei_Class& selected() const;  // a piece without a row when the slot is empty
  Weak<Node> selectedCell() const { return cellOf(slot_); }
  void showHeading(Node& page) const;  // name and power of the selected piece

  Weak<LiteFrame> dialog_;

 private:
  void select(int slot);
  void drawSlot(Node& cell, int slot) const;
  Weak<Node> cellOf(int slot) const;  // none while it is out of view

  const EquipTab tab_;
  int slot_ = 1;
  const Weak<CustomTableView> column_ = get<CustomTableView>("zhuangbei");
  Weak<Button> appraisal_;
};
