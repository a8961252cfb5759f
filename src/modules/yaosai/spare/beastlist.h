#pragma once

#include <functional>
#include <vector>

#include "modules/yaosai/yaosai_m.h"
#include "ui/basepane.h"
#include "ui/customtableview.h"

// Beast cards under a tab for each quality: the player's own to pick one for an upgrade, or all kinds.
class BeastListWindow : public BaseWindow {
 public:
  enum class Form { mainCard, material, library };

  struct Pick {
    std::function<void(int uid)> infoFunc;
    std::function<void(int uid)> deployFunc;  // the window has closed by then
  };

  explicit BeastListWindow(Form form, Pick pick = {});

 private:
  bool lists(const BeastCard& card) const;
  void showTab(int quality);
  void fill(Node& item, const BeastCard& card) const;
  void selectCard(Node& item, const BeastCard& card);
  void enableButtons();

  const Form form_;
  const Pick pick_;
  const Weak<CustomTableView> table_ = get<CustomTableView>("customtableview1");
  std::vector<BeastCard> cards_, shown_;  // as they were at the opening; those of the tab
  int selectId_ = 0;
};
