/*
 * Holds the loot and result rules: which card a kill time earns, who carries which card, and what
 * is reported after a victory.
 */
#include "modules/zhandou/rules.h"

#include "config/codes.h"
#include "config/rules.h"
#include "engine/random.h"
#include "valueobject/battle_unit.h"

namespace {

CardKind takeOne(LootCards& cards) {
  // Special cards go first; a count that falls below zero still means none left.
  if (cards.specialCards-- > 0) return CardKind::special;
  return cards.normalCards-- > 0 ? CardKind::normal : CardKind::none;
}

}  // namespace

pb::copy::updateResult resultReport(const BattleUnit& hero, int giantEnergy) {
  pb::copy::updateResult report;
  const Vo_Fuben_Class& copy = fightModel->GetCurrentCopy();
  report.set_copy_id(copy.copy_id);
  report.add_difficult(star_condition::passed);
  // Exactly the limit isn't enough: with 1000 maxhp and pass_hp 50, 500 fails and 501 counts.
  if (hero.hp > hero.maxhp * copy.row->pass_hp / 100) report.add_difficult(star_condition::healthy);
  report.set_giant(giantEnergy);
  report.set_normalcardcnt(fightModel->GetNormalLooted());
  report.set_specialcardcnt(fightModel->GetSpecialLooted());
  pb::copy::Resource& taken = *report.add_rand_copy_reward();
  taken.set_reward_type(fightModel->GetRandomResourceType());
  taken.set_cnt(fightModel->GetRequiredResource());
  return report;
}

CardKind cardByTime(double seconds) {
  if (seconds > 0 && seconds <= kRewardCardSeconds) return CardKind::special;
  return seconds >= kRewardCardSeconds + 1 && seconds < 2 * kRewardCardSeconds ? CardKind::normal
                                                                               : CardKind::none;
}

std::vector<CardKind> placeCards(LootCards cards, int monsters, bool hasBoss) {
  // The boss draws first, so a special card goes to him if there is one.
  const CardKind ofBoss = hasBoss ? takeOne(cards) : CardKind::none;
  std::vector<CardKind> carried;
  for (int placed = 0; placed < monsters; ++placed) {
    const CardKind card = takeOne(cards);
    // Cards are drawn best first, so without the random place the first monsters would hold them
    // all. One card among three monsters can land on any of them, and the others carry none.
    carried.insert(carried.begin() + (*chance)(0, placed), card);
  }
  if (hasBoss) carried.push_back(ofBoss);
  return carried;
}
