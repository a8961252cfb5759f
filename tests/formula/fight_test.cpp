/*
 * Checks the damage formulas against a replay of their random numbers. The fixture makes the
 * generator they draw from with seed 7, and a test's own Random(7) yields the same sequence. So a
 * test must draw in the same order and as often as the formula does, or every later comparison
 * goes astray.
 */
#include "formula/fight.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/random.h"

using formula::Blow;

class FightTest : public testing::Test {
 protected:
  FightTest() { owner.make<Random>(7); }

  Owner owner;
};

TEST_F(FightTest, ChanceDecidesTheCritFirstAndThenTheSpread) {
  Random draws(7);
  // About 879.48. Toughness and pierce come after crit and spread: without a crit and at a spread
  // of 100, 879.48 - 50 + 7 rounds to 836.
  const double hit = 1000 * (1 - 100 / (std::pow(100, 1.01) + 1000)) - 0.3 * 100;
  int crits = 0;
  for (int i = 0; i < 200; ++i) {
    const bool crit = draws(1, 100) <= 16;
    const int spread = draws(95, 105);
    const auto hurt = formula::fight_hurt(
        {.attack = 1000, .crit = 200, .pierce = 7, .defence = 100, .unhurt = 50, .level = 10});
    EXPECT_EQ(hurt.crit, crit);
    EXPECT_EQ(hurt.damage, std::floor(hit * (crit ? 1.5 : 1) * spread / 100 - 50 + 7 + 0.5));
    crits += crit;
  }
  EXPECT_GT(crits, 0);
}

TEST_F(FightTest, ArmourCountsMoreAgainstASkillAndTheFactorComesLast) {
  Random draws(7);
  const double crit = draws(1, 100) <= 5 ? 1.5 : 1, spread = draws(95, 105) / 100.0;
  // Of 1000, a defence of 100 lets 909.48 through.
  EXPECT_NEAR(formula::fight_skill_hurt({.attack = 1000, .defence = 100}, 3).damage,
              (909.48 - 50) * 3 * crit * spread, 0.55);
}

TEST_F(FightTest, AHitThatIsTooWeakScratchesByChance) {
  Random draws(7);
  for (int i = 0; i < 50; ++i) {
    // The defence leaves nothing of the blow, so the first random number is the damage.
    const int scratch = draws(1, 3);
    const bool crit = draws(1, 100) <= 5;
    const int spread = draws(95, 105);
    EXPECT_EQ(formula::fight_hurt({.attack = 1, .defence = 5000}).damage,
              std::floor(scratch * (crit ? 1.5 : 1) * spread / 100 + 0.5));
  }
  for (int i = 0; i < 50; ++i) {
    // Here the last random number is the damage.
    draws(1, 100);
    // This draw and the one before are used up though their values don't matter: at most 10 * 2 *
    // 1.5 * 1.05 = 31.5 stands against a pierce of -100.
    draws(95, 105);
    EXPECT_EQ(formula::fight_skill_hurt({.attack = 10, .pierce = -100}, 2).damage, draws(1, 3));
  }
}

// The crit rate starts at 5 and stops at 0. In the last case only the pierce of 12.5 is left,
// rounded up to 13.
TEST_F(FightTest, WhatCountsInAHit) {
  EXPECT_EQ(formula::fight_crit_rate(0, 0, 1), 5);
  EXPECT_EQ(formula::fight_crit_rate(200, 0, 10), 16);
  EXPECT_EQ(formula::fight_crit_rate(0, 5000, 10), 0);
  EXPECT_EQ(formula::fight_resist_rate(200, 10), 11);

  // Toughness can take away the whole hit, except what pierces.
  EXPECT_EQ(formula::fight_hurt({.attack = 100, .pierce = 12.5, .unhurt = 1000}).damage, 13);
}
