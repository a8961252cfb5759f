/*
 * Keeps what the settlement needs: the hero as he entered the copy, and the result. remarkData has
 * to run before the gains reach roleModel, otherwise chackUpgradeItem finds the same level and
 * returns nothing.
 */
#include "modules/jiesuan/jiesuan_m.h"

#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"

void SettlementModel::clear() {
  hero_.reset();
  result_.Clear();
}

void SettlementModel::remarkData() {
  const Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  // A copy of the attributes alone, so later changes to the role leave it untouched.
  hero_ = {hero.level, static_cast<const Attributes&>(hero)};
}

std::optional<LevelUp> SettlementModel::chackUpgradeItem() const {
  const Vo_Juese_Class& now = roleModel->GetCurrentRole();
  if (!hero_ || hero_->level == now.level) return {};
  const Attributes& before = hero_->attributes;
  // Each gain is now minus before: an attack of 112 after 100 gives 12.
  return LevelUp{hero_->level,
                 now.level,
                 now.normal_attack - before.normal_attack,
                 now.normal_defence - before.normal_defence,
                 now.skill_attack - before.skill_attack,
                 now.skill_defence - before.skill_defence,
                 now.maxhp - before.maxhp};
}

std::vector<RewardCard> SettlementModel::GetCardInfo() const {
  std::vector<RewardCard> cards;
  for (const pb::Reward& card : result_.normalcards()) cards.push_back({toReward(card), false});
  for (const pb::Reward& card : result_.specialcards()) cards.push_back({toReward(card), true});
  return cards;
}
