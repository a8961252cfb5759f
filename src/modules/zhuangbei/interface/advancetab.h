#pragma once

#include "modules/zhuangbei/interface/gridtab.h"
#include "modules/zhuangbei/zhuangbei_m.h"

// Replaces the selected piece with a better one of the bag, which inherits its level, gems and stone.
class AdvanceTab : public GridTab {
 public:
  AdvanceTab();

  void refresh_adv();       // the bag's list has changed
  void refresh_advOnwer();  // an advance has succeeded

  // For the tutorial.
  Weak<Node> getAdvDesc() const { return dialog_; }
  Weak<Node> getAdvSureBtn() const;
  std::optional<Weak<Node>> getAdvEquip() const;  // nothing when there are materials, but no better one

 private:
  void onOpen() override;
  void onSelect() override;
  void drawCard(Node& card, std::size_t place) override;
  void pick(std::size_t place) override;
  void showMaterials();

  std::vector<BagEquip> materials_;
  int picked_ = 0;
};
