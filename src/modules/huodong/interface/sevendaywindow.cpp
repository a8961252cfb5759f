/*
 * Runs an event whose days and bonuses share one numbering, that of the rows of seq_reward. The
 * days are tiers of a TierPage, and the bonuses are separate elements on the same page. Taps on
 * either lead to claim() with an index, and show() draws the new state, whether it comes from the
 * constructor, a claim or refresh().
 */
#include "modules/huodong/interface/sevendaywindow.h"

#include "config/claims.h"
#include "config/rules.h"
#include "data/login.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/callactivity.h"
#include "proxy/uimanager.h"

namespace {

constexpr struct Bonus {
  int index;
  const char *slot, *button, *glow, *stamp;
} kBonuses[] = {{kThreeDayBonus, "zujiansantian", "btnsantian", "glowsantian", "lingqusantian"},
                {kSevenDayBonus, "zujianqitian", "btnqitian", "glowqitian", "lingquqitian"}};

// A missing row gives an empty one, so callers get no rewards and no rules and need no check.
data::LoginReward rowOf(int index) {
  const auto* row = data::seq_reward().find(index);
  return row ? *row : data::LoginReward();
}

// An unknown state counts as locked.
Tier::Action actionOf(int state) {
  if (state == claim_state::claimed) return Tier::claimed;
  return state == claim_state::claimable ? Tier::claimable : Tier::locked;
}

}  // namespace

SevenDayWindow::SevenDayWindow(const std::map<int, int>& able) : BaseWindow("huodong", "activity_qitianle") {
  std::vector<Tier> days;
  for (int day = 1; day <= kEventDays; ++day)
    days.push_back({zarn::format("ui_huodong_10-%02d.png", day), rowOf(day).reward});
  page_ = std::make_shared<TierPage>("activity_qitianle_2", rowOf(1).desc, std::move(days));
  page_->onClaim = [this](int day) { claim(day); };
  get<Node>("pages")->addChild(page_);

  for (const Bonus& bonus : kBonuses) {
    // A span of one slot, so only the first reward of a bonus is shown, and the slot is hidden if
    // there is none.
    kActivitySlot.showAll(*page_, {&bonus.slot, 1}, rowOf(bonus.index).reward);
    page_->get<Button>(bonus.button)->AddListener([this, index = bonus.index] { claim(index); });
  }
  // Sets the days and the bonuses in one pass, which needs kSevenDayBonus to be the highest index.
  // An index without an entry starts as notYet.
  for (int index = 1; index <= kSevenDayBonus; ++index)
    show(index, able.contains(index) ? able.at(index) : claim_state::notYet);
}

void SevenDayWindow::show(int index, int state) {
  const Tier::Action action = actionOf(state);
  // Ignored by the page for an index beyond its days, so a bonus numbered above kEventDays changes
  // only in the loop below.
  page_->setAction(index, action);
  for (const Bonus& bonus : kBonuses) {
    if (bonus.index != index) continue;
    const auto slot = page_->get<Node>(bonus.slot);
    slot->get<Node>(kActivitySlot.icon)->setGray(action == Tier::locked);
    page_->get<Button>(bonus.button)->setVisible(action == Tier::claimable);
    page_->get<Node>(bonus.glow)->setVisible(action == Tier::claimable);
    page_->get<Node>(bonus.stamp)->setVisible(action == Tier::claimed);
  }
}

void SevenDayWindow::refresh() {
  callActivity<pb::activity::OnGetSeqRewardStatus>(
      *this, [] { activityService->GetSeqRewardStatus(); },
      [this](const auto& reply) {
        for (const auto& day : reply.items()) show(day.index(), day.able());
      });
}

void SevenDayWindow::claim(int index) {
  const auto claimed = [this, index](const auto&) { show(index, claim_state::claimed); };
  // The reply is not read: its arrival alone marks the index as claimed. On failure refresh()
  // fetches the states again.
  callActivity<pb::activity::OnAcceptSeqReward>(
      *this, [index] { activityService->AcceptSeqReward(index); }, claimed, {}, [this] { refresh(); },
      rowOf(index).reward);
}
