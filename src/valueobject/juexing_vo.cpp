/*
 * Keeps the player's awakening in step with the server and tells what the present star asks for
 * before the next. Update takes in the messages; most of the questions are answered from
 * `stage()`, which looks up the row of `star` on every call, so a new star changes the answers at
 * once.
 */
#include "valueobject/juexing_vo.h"

#include <giant.pb.h>

#include <algorithm>

#include "formula/awakening.h"

using formula::giant_parse_appraisal;
using formula::giant_parse_item;

// Gives the first grade of the item, or 0. Grades are built as 1000 * item + appraisal: item 3 in
// {2001, 3004} gives 3004.
static int firstOf(int item, const std::vector<int>& grades) {
  const auto found = std::ranges::find(grades, item, giant_parse_item);
  return found == grades.end() ? 0 : *found;
}

void Vo_Juexing_Class::Update(const pb::giant::Info& message) {
  if (message.has_star()) star = message.star();
  if (message.has_energy()) energy = message.energy();
  energy = std::max(energy, 0);
  if (message.has_is_giant()) is_giant = message.is_giant();
  // Grades and shards are replaced as a whole, so a message without them empties both. The single
  // fields above keep their old value instead.
  conditions.assign(message.conditions().begin(), message.conditions().end());
  giant_shred.clear();
  for (const pb::Stack& shards : message.giant_shred()) giant_shred[shards.id()] = shards.count();
}

int Vo_Juexing_Class::AddEnergy(int amount) { return energy += amount; }

bool Vo_Juexing_Class::CanUpgrade() const {
  // A star without a row has to stop here: its list of conditions would be empty, and all_of holds
  // for an empty list.
  if (!stage() || IsTop()) return false;
  return std::ranges::all_of(GetCurrentConditions(), &Condition::achieve) && EnoughMaterial();
}

std::vector<Vo_Juexing_Class::Condition> Vo_Juexing_Class::GetCurrentConditions() const {
  std::vector<Condition> asked;
  for (const int grade : stage()->condition) {
    // A higher grade of the same item also counts: 3004 covers 3002. The items must be compared
    // too, or 4001 would cover 3002 merely by being the larger number.
    const auto covers = [grade](int reached) {
      return giant_parse_item(reached) == giant_parse_item(grade) && reached >= grade;
    };
    asked.push_back({grade, std::ranges::any_of(conditions, covers)});
  }
  return asked;
}

int Vo_Juexing_Class::MaterialCount() const {
  const auto held = giant_shred.find(stage()->material.id);
  return held == giant_shred.end() ? 0 : held->second;
}

bool Vo_Juexing_Class::EnoughMaterial() const { return stage()->material.num <= MaterialCount(); }

int Vo_Juexing_Class::GetCurrentCondId(int item) const { return firstOf(item, conditions); }

int Vo_Juexing_Class::GetNextCondId(int item) const {
  const int reached = GetCurrentCondId(item);
  // For item 3, no grade gives 3001, 3002 gives 3003, and 3005 stays, as 5 is the last appraisal.
  if (!reached) return 1000 * item + 1;
  return giant_parse_appraisal(reached) < 5 ? reached + 1 : reached;
}

int Vo_Juexing_Class::GetCondId(int item) const {
  return IsTop() ? 1000 * item + 5 : firstOf(item, stage()->condition);
}

std::vector<int> Vo_Juexing_Class::GetSkills(int hero_id) const {
  return Row(data::gaint_config_base().find(hero_id))->skills;
}

std::vector<const data::GiantPassiveRow*> Vo_Juexing_Class::GetPassiveSkills() const {
  return rowsOf(data::giant_passive_skills(), stage()->passive_skill);
}
