#pragma once

namespace formula {

// What the awakening grades of a player multiply. It is made of their list, a hero's `giant_evaluate`, and a
// call that asks for an Awakening takes the list as well:
//
//   equip.GetPower(hero.id, hero.giant_evaluate)
struct Awakening {
  Awakening() = default;  // of a player without grades

  template <class Grades>
  requires requires(const Grades& grades) { grades.begin() != grades.end(); }
  Awakening(const Grades& grades) {
    for (const int grade : grades) add(grade);
  }

  double equip_attr_add = 1, gem_attr_add = 1, enchanting_add = 1;
  double mercenary_hurt = 1, mercenary_hp_add = 1;

 private:
  void add(int grade);
};

// The two parts of a grade's id: what it is for, 1 to 5, and how high it is, 1 (D) to 5 (S).
constexpr int giant_parse_item(int grade) { return grade / 1000; }
constexpr int giant_parse_appraisal(int grade) { return grade % 1000; }

}  // namespace formula
