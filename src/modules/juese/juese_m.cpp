/*
 * Keeps the player's hero with his teams, tutorial step and energy purchases, and answers
 * questions about them. Server pushes enter through Update(), which changes the step and the
 * purchases only if the push carries them. Team places are read and written through
 * GetPlayedCharacter() and SetPlayedCharacter(), with 0 for an empty one. Jewels, elements and
 * silver are asked of manorModel, while gold and military exploit are the hero's own.
 */
#include "modules/juese/juese_m.h"

#include <role.pb.h>

#include <algorithm>

#include "config/codes.h"
#include "config/functions.h"
#include "config/kinds.h"
#include "data/vip.h"
#include "modules/jineng/jineng_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "valueobject/yongbing_vo.h"

void RoleModel::Update(const pb::role::Update& push) {
  hero_.Update(push);
  // An id of 0 is skipped, as it would equal every empty place. If card 7 is sent to guard while
  // it is the second card of the dungeon team, that place is emptied.
  if (const int guard = push.mercenary_dispatch_id()) {  // he leaves the dungeon team, which may go untold
    if (guard == GetMercenaryFirst()) SetMercenaryFirst();
    if (guard == GetMercenarySecond()) SetMercenarySecond();
  }
  // Has to follow hero_.Update(), so that the attributes are computed from the new values.
  if (push.has_hero()) Refresh();
  if (push.has_guide()) guide_ = push.guide();
  if (push.has_buy_energy_times()) energyBought_ = push.buy_energy_times();
}

void RoleModel::Refresh() {
  // The hero goes first, so that the mercenaries receive giant_evaluate as it stands after his own
  // refresh.
  hero_.Refresh();
  for (const auto& [key, mercenary] : hero_.mercenarys) mercenary->Refresh(hero_.giant_evaluate);
}

void RoleModel::clear() {
  hero_ = {};
  guide_ = energyBought_ = 0;
  energyLeft_.reset();
}

std::int64_t RoleModel::GetResource(Resource kind) const {
  switch (kind) {
    case DLL_JEWEL:
      return manorModel->allJewel();
    case DLL_ELEM:
      return manorModel->allElement();
    case DLL_GOLD:
      return hero_.gold;
    case DLL_MILTARY:
      return hero_.military_exploit;
    // Any kind not listed above is answered with the silver, so a new kind needs a case of its
    // own.
    default:
      return manorModel->allSilver();
  }
}

void RoleModel::SetPlayedCharacter(int team, int position, int id) {
  // The first write to a team creates it, even when the id is 0.
  Vo_Juese_Class::Team& companions = hero_.teams[team];
  if (position == kSpiritPlace) {
    companions.spirit = id;
  } else if (id == 0) {
    // An empty card place has no entry, whereas an empty spirit place holds 0. Both read back as
    // 0.
    companions.mercenarys.erase(position);
  } else {
    companions.mercenarys[position] = id;
  }
}

int RoleModel::GetPlayedCharacter(int team, int position) const {
  const auto found = hero_.teams.find(team);
  if (found == hero_.teams.end()) return 0;
  // The binding follows the order of the members of Team, so spirit must stay first and the cards
  // second.
  const auto& [spirit, cards] = found->second;
  if (position == kSpiritPlace) return spirit;
  return cards.contains(position) ? cards.at(position) : 0;
}

int RoleModel::GetMercenaryFirst() const { return GetPlayedCharacter(TYPE_COPY_NORMAL, kFirstCardPlace); }
int RoleModel::GetMercenarySecond() const { return GetPlayedCharacter(TYPE_COPY_NORMAL, kSecondCardPlace); }
int RoleModel::GetCopySpriteId() const { return GetPlayedCharacter(TYPE_COPY_NORMAL, kSpiritPlace); }
void RoleModel::SetMercenaryFirst(int card) { SetPlayedCharacter(TYPE_COPY_NORMAL, kFirstCardPlace, card); }
void RoleModel::SetMercenarySecond(int card) { SetPlayedCharacter(TYPE_COPY_NORMAL, kSecondCardPlace, card); }

void RoleModel::UpdateMercenaryNew(int card, std::shared_ptr<Mercenary> mercenary) {
  // Adds only the skills still missing and leaves existing entries as they are. The object is
  // shared with the caller, who sees the additions too, and it must not be null.
  for (const int skill : mercenary->skill_ids) mercenary->skills.try_emplace(skill, skill);
  hero_.mercenarys[card] = std::move(mercenary);
}

std::shared_ptr<Mercenary> RoleModel::getMercenaryDataWithId(int key) const {
  if (hero_.mercenarys.contains(key)) return hero_.mercenarys.at(key);
  // A deployed key counts as a card even if the table has a kind with the same number.
  const bool isKind = data::mercenary_all_base().find(key) && !isDeployed(key);
  return isKind ? std::make_shared<Vo_Yongbing_Class>(key) : std::make_shared<Vo_Yongbing_Class>();
}

// Looks at the guard and at both card places of every team, but not at the spirits. For 0 it is
// true as soon as one of those places is empty.
bool RoleModel::isDeployed(int card) const {
  return card == GetDefenceMercenary() || std::ranges::any_of(hero_.teams, [&](const auto& team) {
           return GetPlayedCharacter(team.first, kFirstCardPlace) == card ||
                  GetPlayedCharacter(team.first, kSecondCardPlace) == card;
         });
}

int RoleModel::GetVipLevelNext(std::optional<int> level) const {
  // Levels count from 0, so a table of 16 rows ends at level 15, and asking for the level after 15
  // gives 15 again.
  const int highest = static_cast<int>(data::vip_base().size()) - 1;
  return std::min(level.value_or(hero_.vip) + 1, highest);
}

int RoleModel::GetEnerLeftTime() const {
  // A number set through SetEnerLeftTime() wins over the computed one until clear(). Without it, a
  // maximum of 5 with 2 bought leaves 3.
  return energyLeft_ ? *energyLeft_ : hero_.GetMaxBuyEnery() - energyBought_;
}

template <class Condition>
static int countWorn(const Equips& equips, Condition condition) {
  return static_cast<int>(
      std::ranges::count_if(equips, [&](const auto& worn) { return condition(worn.second); }));
}

int RoleModel::GetNumOfEquipQuality(int least) const {
  return countWorn(hero_.equips, [least](const auto& equip) { return equip.quality >= least; });
}

int RoleModel::GetNumOfEquipLevel(int least) const {
  return countWorn(hero_.equips, [least](const auto& equip) { return equip.level >= least; });
}

int RoleModel::GetNumOfEquipGem(int least) const {
  int count = 0;
  // One piece with gems of levels 2, 3 and 5 adds two to the count for a least level of 3.
  for (const auto& [slot, equip] : hero_.equips)
    for (const auto& [hole, gem] : equip.holes) count += gem.row->level >= least ? 1 : 0;
  return count;
}

int RoleModel::GetNumOfEquipStone(int least) const {
  // A piece without a stone does not count, and the test for one must stay ahead of reading its
  // level.
  return countWorn(hero_.equips,
                   [least](const auto& equip) { return equip.enchstone && equip.enchstone->level >= least; });
}

RoleModel::StarGrowth RoleModel::GetHeroUpStarData() const {
  const auto at = [this](int star) {
    // Adds a field of the hero's row to the matching field of the star's row. They are two row
    // types, hence two member pointers for one attribute.
    const auto sum = [bonus = Row<data::HeroStarRow>(data::hero_star().find(star)), this](auto field,
                                                                                          auto added) {
      return static_cast<double>((*hero_.row).*field + (*bonus).*added);
    };
    Attributes stats;
    stats.hp = sum(&data::HeroRow::hp, &data::HeroStarRow::hp);
    stats.normal_attack = sum(&data::HeroRow::normal_attack, &data::HeroStarRow::normal_attack);
    stats.normal_defence = sum(&data::HeroRow::normal_defence, &data::HeroStarRow::normal_defence);
    stats.skill_attack = sum(&data::HeroRow::skill_attack, &data::HeroStarRow::skill_attack);
    stats.skill_defence = sum(&data::HeroRow::skill_defence, &data::HeroStarRow::skill_defence);
    return stats;
  };
  // At star 3 this gives the values for 3, 4 and 5. At star 5 the next star is capped, so all
  // three are equal.
  return {at(hero_.star), at(std::min(hero_.star + 1, GetHeroMaxStar())), at(GetHeroMaxStar())};
}

void RoleModel::InitSkillEnable(const std::function<bool(int)>& isOpen) {
  int function = kFirstSkillFunction;
  for (const int id : hero_.row->skill_open) {
    const auto skill = hero_.skills.find(id);
    if (skill != hero_.skills.end()) skill->second.enable = isOpen(function);
    // Counts on for skills that the hero lacks too, because the place in skill_open fixes the
    // function: the third skill asks for kFirstSkillFunction + 2.
    ++function;
  }
}
