#pragma once

#include "modules/zhuangbei/interface/gridtab.h"
#include "modules/zhuangbei/zhuangbei_m.h"

// Puts a stone of the bag on the selected piece, in the place of the one that it has.
class EnchantTab : public GridTab {
 public:
  EnchantTab();

  void RefreshWithStoneView();  // the bag's list has changed
  void ShowEnchStoneRet(const EnchantResult& result);

 private:
  void onSelect() override;
  void drawCard(Node& card, std::size_t place) override;
  void pick(std::size_t place) override;
  void showStones();

  std::vector<BagStone> stones_;
};
