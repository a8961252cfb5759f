#pragma once

#include <functional>

#include "modules/zhuangbei/zhuangbei_m.h"
#include "modules/zhuangbei/zhuangbei_s.h"
#include "ui/basepane.h"

// Compares a piece's stone with a new one, and offers to enchant by chance or, for diamonds, for certain.
class EnchantDialog : public BaseWindow {
 public:
  using Confirm = std::function<void(EquipService::Enchanting)>;

  EnchantDialog(const Vo_Zhuangbei_Class& piece, const Vo_Fumoshi_Class& stone, Confirm confirm);

 private:
  void enchant(EquipService::Enchanting how);
  void askForDiamonds();

  const int cost_;
  const Confirm confirm_;
};

int powerChange(const Vo_Zhuangbei_Class& piece,
                const Vo_Fumoshi_Class& stone);  // if that replaced its stone
