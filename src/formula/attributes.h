#pragma once

#include <string_view>

// The numbers that a fight is computed from: those of a fighter, or what a gem, a stone or a piece of
// equipment adds to them.
struct Attributes {
  double hp = 0, maxhp = 0;
  double sp = 0, maxsp = 0;
  double normal_attack = 0, skill_attack = 0;
  double normal_defence = 0, skill_defence = 0;
  double crit = 0, tenacity = 0;  // for critical hits, and against them
  double pierce = 0, unhurt = 0;  // points that every hit does more, and that every hit taken does less
  double resist = 0;
  double strength = 0, agility = 0, wisdom = 0, will = 0;
  double recover_hp = 0;  // every 5 seconds
  double revise = 0;      // percent of hits that don't stagger
  double headshot = 0;    // percent of hits that kill at once
  double rigid = 0;
  double zhutun = 0, mobing = 0, mofa = 0, diaocha = 0;  // damage of the heroes 1001, 1002, 1003 and 1004
};

// An attribute by the name that data tables give it; null when there is none.
//
//   if (const auto added = attribute("crit")) unit.*added += 5;
using Attribute = double Attributes::*;
Attribute attribute(std::string_view name);
double value(const Attributes& of, std::string_view name);  // 0 when there is none

Attributes& operator+=(Attributes& sum, const Attributes& more);
Attributes operator+(Attributes a, const Attributes& b);
Attributes operator*(Attributes attributes, double factor);
Attributes floor(Attributes attributes);

// The battle stats that the rows of heroes, monsters, buildings and beasts have in common.
template <class Row>
Attributes statsOf(const Row& row) {
  Attributes stats;
  stats.hp = stats.maxhp = row.hp;
  stats.normal_attack = row.normal_attack;
  stats.skill_attack = row.skill_attack;
  stats.normal_defence = row.normal_defence;
  stats.skill_defence = row.skill_defence;
  stats.crit = row.crit;
  stats.tenacity = row.tenacity;
  stats.pierce = row.pierce;
  stats.unhurt = row.unhurt;
  stats.resist = row.resist;
  return stats;
}
