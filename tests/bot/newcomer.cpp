/*
 * Builds the hero a new player would have at a given copy: a level 1 hero is raised to the growth
 * listed for that copy, his skills are switched on as far as they are open, and from copy 1006 on
 * a fixed mercenary is hired through the global models.
 */
#include "bot/newcomer.h"

#include <mercenary.pb.h>

#include <algorithm>

#include "bot/advisedhero.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/yongbing_m.h"

namespace {

// What he has reached when he comes to a copy for the first time: his level, and those of three pieces of his
// equipment and of his skills.
struct Growth {
  int copy, level, weapon, helmet, armour, skills;
};
constexpr Growth kGrowth[] = {{1001, 1, 1, 1, 1, 1}, {1002, 2, 1, 1, 1, 2},  {1003, 3, 2, 1, 1, 2},
                              {1004, 4, 2, 1, 1, 2}, {1006, 5, 2, 1, 1, 2},  {1008, 6, 2, 2, 2, 2},
                              {1009, 9, 2, 2, 2, 2}, {1011, 10, 11, 8, 2, 4}};
constexpr int kSkillOpens[] = {1003, 1002, 1004, 1013}, kMercenaryComes = 1006;  // copies

pb::Mercenary firstMercenary() {
  pb::Mercenary card;
  card.set_id(1);
  card.set_mercenary_id(1001);
  card.set_hp_aptitude(72);
  card.set_attack_aptitude(27);
  card.set_defence_aptitude(40);
  return card;
}

}  // namespace

std::shared_ptr<Vo_Juese_Class> newcomer(int hero_id, const data::CopyRow& copy) {
  // The last row not beyond the copy: 1005 takes that of 1004, and whatever follows 1011 takes the
  // last. A number below 1001 has no row.
  const Growth& growth = *std::prev(std::ranges::upper_bound(kGrowth, copy.id, {}, &Growth::copy));
  pb::Hero message = regularHero(hero_id, 1);
  message.set_level(growth.level);
  for (int piece = 0; const int level : {growth.weapon, growth.helmet, growth.armour})
    message.mutable_equips(piece++)->set_level(level);
  for (pb::Skill& skill : *message.mutable_skills()) skill.set_level(growth.skills);

  auto hero = heroWith(message);
  // At copy 1003 the first two slots are on and the others off. The slots count along the order of
  // hero->skills, which may hold no more than four.
  for (int slot = 0; auto& [id, skill] : hero->skills) skill.enable = copy.id >= kSkillOpens[slot++];
  if (copy.id >= kMercenaryComes) hire(firstMercenary(), growth.level);
  return hero;
}

void hire(const pb::Mercenary& card, int level) {
  roleModel->GetCurrentRole().level = level;
  pb::mercenary::onGetMercenaryList cards;
  *cards.add_list() = card;
  roleModel->SetMercenaryFirst(card.id());
  mercenaryModel->SetMercenaryList(cards);
}
