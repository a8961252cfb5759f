#pragma once

#include "modules/zhuangbei/interface/zhuangbeipane.h"
#include "ui/textbutton.h"
#include "util/taplock.h"

// Raises the level of the selected piece for coins, as far as the equipment institute allows.
class StrengthenTab : public Blacksmith {
 public:
  StrengthenTab();

  void ShowStrengthRes(int luck);
  using Blacksmith::slot;
  Weak<Node> button() const { return button_; }

 private:
  void onOpen() override;
  void onSelect() override;
  void drawPage() override;
  void drawAttributes(bool atTop);
  int cost() const;
  void upgrade();

  const Weak<TextButton> button_ = get<TextButton>("qianghua.anniu");
  TapLock tapLock_{800};
};
