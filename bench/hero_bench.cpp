/*
 * Times two ways of bringing a hero up to date: UpdateHero with a whole message, and Refresh on a
 * hero that already has its data. Both take the same message from grownHero, built outside the
 * timed loop. main makes the search paths and then the tables before any benchmark runs.
 */
#include <benchmark/benchmark.h>
#include <common.pb.h>

#include "data/tables.h"
#include "valueobject/juese_vo.h"

// What every role push costs: a hero with all that it can wear. Less than 20 microseconds are wanted.
namespace {

pb::Hero grownHero() {
  pb::Hero hero;
  hero.set_id(1001);
  hero.set_level(80);
  hero.set_badge_id(1);
  // Gives 25 values, from 1001 to 1005 for the first item up to 5001 to 5005 for the fifth.
  for (int item = 1; item <= 5; ++item)
    for (int grade = 1; grade <= 5; ++grade) hero.add_giant_evaluate(1000 * item + grade);
  for (int slot = 1; slot <= 4; ++slot) {
    pb::Skill& skill = *hero.add_skills();
    skill.set_id(100 + slot);
    skill.set_level(80);
  }
  for (int slot = 1; slot <= 5; ++slot) {
    pb::Equip& equip = *hero.add_equips();
    equip.set_id(100 + slot);
    equip.set_level(80);
    equip.set_quality(4);
    equip.set_normal_attack_rand(1.2);
    equip.set_hp_rand(0.9);
    for (int pos = 1; pos <= 2; ++pos) {
      auto* hole = equip.add_holes();
      hole->set_pos(pos);
      // Slot 1 gets gems 10 and 20, slot 5 gets 90 and 100, so no two of the ten holes share a
      // gem.
      hole->set_gem_id(20 * (slot - 1) + 10 * pos);
    }
    equip.set_ench_stone_level(12);
    equip.set_enchanting_rand(90);
    equip.set_attr_one(1);
    equip.set_attr_two(9);
    equip.set_attr_three(11);
    equip.set_attr_four(16);
  }
  return hero;
}

void updateHero(benchmark::State& state) {
  const pb::Hero message = grownHero();
  Vo_Juese_Class hero;
  // One hero takes all the updates, so after the first iteration each update meets a hero that is
  // already filled.
  for (auto _ : state) hero.UpdateHero(message);
}

void refreshHero(benchmark::State& state) {
  Vo_Juese_Class hero;
  hero.UpdateHero(grownHero());
  for (auto _ : state) hero.Refresh();
}

BENCHMARK(updateHero);
BENCHMARK(refreshHero);

}  // namespace

int main(int argc, char** argv) {
  Owner owner;
  owner.make<Files>(std::filesystem::temp_directory_path());
  for (const auto& folder : resourceFolders()) files->addSearchPath(folder);
  owner.make<data::Tables>();
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
}
