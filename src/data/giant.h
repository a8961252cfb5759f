#pragma once

#include <string>
#include <vector>

#include "data/bonus.h"
#include "data/table.h"

namespace data {

struct GiantLook {
  int changed_id = 0;  // dress-up; 0 for the plain figure
  int zoom = 100;      // percent
};

// The giant that heroes of class `id` turn into.
struct GiantFormRow {
  int id = 0;
  std::string avatar, name;
  int sound = 0;
  std::vector<int> skills;              // by slot
  std::vector<GiantLook> level_change;  // by awakening star, from 1
};

struct GiantShards {
  int id = 0, num = 0, quality = 0;
};

// What the giant does to its hero's attributes: attribute * par + base.
struct GiantPar {
  int crit_base = 1, normal_base = 0, skill_base = 0;
  double hp_par = 1, normad_par = 1, skill_par = 1;
};

// Awakening at star `id`, 0 to 5, and what it takes to rise to the next star.
struct GiantRow {
  int id = 0;
  int duration_time = 0;  // seconds
  std::string name;
  std::vector<int> condition;  // appraisals, all of them
  GiantShards material;
  GiantPar par;
  std::vector<int> passive_skill;
  std::vector<std::string> pic;
};

// What an appraisal counts and how much it asks for: `num` things of at least `value` (a quality or a level),
// or for "mercenary" a combat power of `value`.
struct GiantNeed {
  std::string kind;
  int value = 0, num = 0;
};

// One of 25 appraisals, 1000 * item + grade. Its bonus is in percent.
struct GiantCondRow {
  int id = 0;
  std::string name;
  GiantNeed condition;
  Bonus add;
};

struct GiantPassiveRow {
  int id = 0;
  std::string name, desc, icon;
  Bonus effect;
};

struct GiantShredRow {
  int id = 0;
  std::string name, desc;
  int icon = 0, quality = 0;
};

const Table<GiantFormRow>& gaint_config_base();
const Table<GiantRow>& giant_base();
const Table<GiantCondRow>& giant_cond();
const Table<GiantPassiveRow>& giant_passive_skills();
const Table<GiantShredRow>& giant_shred();

}  // namespace data
