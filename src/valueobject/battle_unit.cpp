/*
 * Does the bookkeeping that fighters share: points, percentages, skills, sounds, talents and body
 * size. A derived unit first fills its attributes and table fields, then calls takeBody and
 * learnSkills, as these read the skeleton and skill_ids set before. During a battle, AddSp and
 * RefreshTalent change the numbers in place. The lookups by slot or move give null or 0 when
 * nothing is there.
 */
#include "valueobject/battle_unit.h"

#include <algorithm>
#include <cmath>

#include "data/music.h"

namespace {

// What talents add to, by their type.
constexpr Attribute kTalents[] = {
    &Attributes::normal_attack, &Attributes::skill_attack, &Attributes::normal_defence,
    &Attributes::skill_defence, &Attributes::maxhp,        &Attributes::crit,
    &Attributes::pierce,        &Attributes::tenacity,     &Attributes::revise,
    &Attributes::recover_hp,    &Attributes::maxsp,        &Attributes::headshot,
    &Attributes::strength,      &Attributes::wisdom,       &Attributes::will,
    &Attributes::agility,       &Attributes::hp,           &Attributes::resist,
};

// Rounds down, so 199 of 200 is 99 and only a full bar shows 100. A whole of 0 gives 0 instead of
// a division by zero, and the upper bound keeps the cast within int.
int percent(double part, double whole) {
  return whole > 0 ? static_cast<int>(std::floor(std::clamp(100 * part / whole, 0.0, 1e6))) : 0;
}

int soundOf(int sound, std::vector<int> data::MusicRow::*list, int place) {
  const data::MusicRow* row = data::music().find(sound);
  const int* id = row ? data::nth(row->*list, place) : nullptr;
  return id ? *id : 0;
}

}  // namespace

// With 195 points, adding 10 gives 200; with 230 from a talent, it stays 230. A unit whose maxsp
// is 0 has no skill points and gains none.
void BattleUnit::AddSp(double amount) {
  // A talent may have raised the points above the cap; then they only stay where they are.
  if (maxsp > 0) sp = std::min(sp + amount, std::max(sp, kMaxSp));
}

int BattleUnit::getHpPercent() const { return percent(hp, maxhp); }
int BattleUnit::getSpPercent() const { return percent(sp, maxsp); }

const Vo_Jineng_Class* BattleUnit::GetSkillByIndex(int slot) const {
  const int* wanted = data::nth(skill_ids, slot);
  const auto skill = wanted ? skills.find(*wanted) : skills.end();
  return skill == skills.end() ? nullptr : &skill->second;
}

int BattleUnit::GetSkillSoundId(int slot) const { return soundOf(sound, &data::MusicRow::skills, slot); }
int BattleUnit::GetAttackSoundId(int move) const { return soundOf(sound, &data::MusicRow::attack, move); }

// Types count from 1, so type 5 is maxhp; a type outside the list changes nothing. Raising a
// maximum raises the current points by the same amount, while a talent for hp alone can't lift it
// above maxhp.
void BattleUnit::RefreshTalent(double value, int type) {
  if (type < 1 || type > std::ssize(kTalents)) return;
  const Attribute raised = kTalents[type - 1];
  this->*raised += value;
  if (raised == &Attributes::maxhp) hp += value;
  if (raised == &Attributes::maxsp) sp += value;
  if (raised == &Attributes::tenacity) resist += value;
  if (raised == &Attributes::hp) hp = std::min(hp, maxhp);
}

void BattleUnit::RestoreHpSp() {
  hp = maxhp;
  sp = maxsp;
}

// A skeleton without a row gets the default body, whose weight isn't scaled: at 50 percent it is
// 50 wide and 65 high but still weighs 19615.
void BattleUnit::takeBody(const std::string& skeleton, double percent) {
  const data::BodyRow* row = data::height_width().find(skeleton);
  const Body body = row ? Body(row->width, row->height, row->weight) : Body{};
  avatarInfo.width = body.width * percent / 100;
  avatarInfo.height = body.height * percent / 100;
  avatarInfo.weight = row ? body.weight * percent / 100 : body.weight;
}

void BattleUnit::takeLook(int changed_id) { dressup = data::dressup_base().find(changed_id); }

// Clearing first drops skills of an earlier row. An id listed twice gets one entry, which both
// slots then share.
void BattleUnit::learnSkills() {
  skills.clear();
  for (const int skill : skill_ids) skills.emplace(skill, Vo_Jineng_Class(skill));
}
