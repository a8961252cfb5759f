#pragma once

#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "ui/basepane.h"

// Compares a piece's stone with a new one, and offers to enchant by chance or, for diamonds, for certain.
class EnchantDialog : public BaseWindow {
 public:
  EnchantDialog(const Vo_Zhuangbei_Class& piece, const BagStone& stone);

 private:
  void enchant(EquipService::Enchanting how);
  void askForDiamonds();

  const int equip_, stone_, cost_;
};

int powerChange(const Vo_Zhuangbei_Class& piece,
                const Vo_Fumoshi_Class& stone);  // if that replaced its stone
