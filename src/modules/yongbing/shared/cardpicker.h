#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "modules/yongbing/shared/cardinfo.h"
#include "modules/yongbing/yongbing_m.h"
#include "ui/basepane.h"
#include "ui/customtableview.h"
#include "util/guidecomponent.h"

struct CardPick {
  static constexpr int kMainSlot = 1;

  std::function<void(int uid)> deployFunc;  // the picker has closed by then
  std::function<void(int uid)> infoFunc = [](int uid) { showOwnedCard(uid); };
  int upgradeSlot = 0;   // of the star-up screen: the main card, or 2 to 4 for a material
  bool forRaid = false;  // each card names its fee
  int paid = 0;          // the card that costs nothing more
};

// The window in which the player chooses one of his cards, a tab for each quality. It changes nothing itself.
//
//   picker_ = MercenaryPicker::Show({.deployFunc = [this](int uid) { deploy(uid); }});
class MercenaryPicker : public BaseWindow {
 public:
  static Weak<MercenaryPicker> Show(const CardPick& pick);

  explicit MercenaryPicker(CardPick pick);

  void Hide() { CloseFrame(); }

  // For the tutorial: the tab of the best free card, such a card in view, and the button that confirms a
  // choice.
  std::optional<GuideComponentInfo> GetBeastHighestTab();
  std::optional<GuideComponentInfo> GetBeastHighestTabCard() const;
  std::optional<GuideComponentInfo> GetBeastDispatchBtn() const;

 private:
  bool picksMaterial() const { return pick_.upgradeSlot > CardPick::kMainSlot; }
  bool lists(const MercenaryCard& card) const;
  void showTab(int quality);
  void reportTab();
  void fill(Node& item, const MercenaryCard& card);
  void choose(Node& item, int uid);
  void confirm();

  const CardPick pick_;
  const Weak<CustomTableView> list_ = get<CustomTableView>("customtableview1");
  std::vector<MercenaryCard> cards_, shown_;  // as they were at the opening; those of the tab
  int quality_ = 0, chosen_ = 0;

  int bestFreeQuality_ = 0;
  bool tabPointedAt_ = false, onPointedTab_ = false;
  Weak<Node> target_;  // a free card of that quality
};
