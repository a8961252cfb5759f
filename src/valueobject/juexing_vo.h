#pragma once

#include <map>
#include <vector>

#include "data/giant.h"
#include "valueobject/row.h"

namespace pb::giant {
class Info;
}

// How far the player's hero is awakened. `stage()` has the rules of its star.
struct Vo_Juexing_Class {
  static constexpr int kTriggerEnergy = 300, kTopStar = 5;

  int star = 0;
  int energy = 0;
  int is_giant = 0;
  std::vector<int> conditions;     // the awakening grades reached
  std::map<int, int> giant_shred;  // shards held

  void Update(const pb::giant::Info& message);
  int AddEnergy(int amount);  // the new energy

  bool CanChange() const { return energy >= kTriggerEnergy; }
  bool IsActive() const { return star > 0; }
  bool IsTop() const { return star >= kTopStar; }
  bool CanUpgrade() const;

  // What the star asks for before the next.
  struct Condition {
    int itemId;  // the grade; giant_parse_item and giant_parse_appraisal take it apart
    bool achieve;
  };
  std::vector<Condition> GetCurrentConditions() const;
  int MaterialCount() const;  // held of what stage()->material asks for
  bool EnoughMaterial() const;

  // Grades of an item, 1 to 5: the one reached, 0 for none; the one after it; the one that the star asks for.
  int GetCurrentCondId(int item) const;
  int GetNextCondId(int item) const;
  int GetCondId(int item) const;

  // What the giant can do at this star, as the awakening screen shows it.
  std::vector<int> GetSkills(int hero_id) const;
  std::vector<const data::GiantPassiveRow*> GetPassiveSkills() const;

  Row<data::GiantRow> stage() const { return data::giant_base().find(star); }
};
