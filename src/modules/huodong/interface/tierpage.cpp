/*
 * Draws a list of tiers under a text of rules. The list asks fill() for each row, which reads
 * tiers_, so a change goes into tiers_ first and the row is then redrawn. Taps leave through
 * onClaim with a number that counts from 1.
 */
#include "modules/huodong/interface/tierpage.h"

#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"
#include "util/pictures.h"

static constexpr const char* kPlainSlots[] = {"daoju01", "daoju02"};
static constexpr const char* kVipSlots[] = {"vip01", "vip02"};

TierPage::TierPage(const std::string& layout, const std::vector<std::string>& rules, std::vector<Tier> tiers)
    : BaseCustomPane("huodong", layout), tiers_(std::move(tiers)) {
  get<Label>("wenzi02")->setString(sayLines(rules));
  // The total is read from tiers_, as the parameter has been moved from by now.
  get<CustomTableView>("liebiao")->AddCell(
      {.total = static_cast<int>(tiers_.size()),
       .update = [this](Node& row, int index, auto&) { fill(row, index); }});
}

void TierPage::setAction(int tier, Tier::Action action) {
  if (tier < 1 || tier > std::ssize(tiers_)) return;
  tiers_[tier - 1].action = action;
  get<CustomTableView>("liebiao")->RefreshOnePane(tier - 1);
}

void TierPage::fill(Node& row, int index) {
  const Tier& tier = tiers_[index];
  row.setName(zarn::format("tier%s", index + 1));
  setDisplayFrame(*row.get<Sprite>("badge"), tier.badge);
  // A row with a VIP badge ends here, so its action is not shown and it has no button to set.
  if (!tier.vipBadge.empty()) {
    setDisplayFrame(*row.get<Sprite>("vipbadge"), tier.vipBadge);
    kActivitySlot.showAll(row, kPlainSlots, tier.award);
    return kActivitySlot.showAll(row, kVipSlots, tier.vipAward);
  }
  kActivitySlot.showAll(row, kFourSlots, tier.award);
  row.get<Node>("yilingqu")->setVisible(tier.action == Tier::claimed);
  const auto button = row.get<TextButton>("anniu");
  button->setVisible(tier.action == Tier::locked || tier.action == Tier::claimable);
  button->setEnabled(tier.action == Tier::claimable);
  // onClaim is read at the tap, so the owner may set it after construction.
  button->AddListener([this, number = index + 1] { onClaim(number); });
}
