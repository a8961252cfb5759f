/*
 * Works out how many runs a sweep may have, which text explains the limit, and which level a given
 * amount of experience leads to.
 */
#include "modules/fuben/sweeplimits.h"

#include <algorithm>
#include <limits>

#include "data/hero.h"
#include "zarn/say.h"

static constexpr int kSuggestedRuns = 5, kAnyNumber = std::numeric_limits<int>::max();

// Runs that cost no energy are unlimited, which also avoids a division by zero.
int SweepLimits::affordable() const { return energyPerRun > 0 ? energy / energyPerRun : kAnyNumber; }

int SweepLimits::most() const {
  // With 10 sweeps, 34 energy at 6 a run and 3 challenges, the smallest of 10, 5 and 3 wins.
  // Negative counts become 0.
  return std::max(0, std::min({sweeps, affordable(), challenges.value_or(kAnyNumber)}));
}

int SweepLimits::suggested() const { return std::min(kSuggestedRuns, most()); }

std::string SweepLimits::whyNoMore() const {
  if (challenges && *challenges <= most()) return say("已达挑战次数上限");
  return sweeps <= most() ? say("已达扫荡次数上限") : say("需要更多的体力");
}

std::string SweepLimits::whyNone() const {
  if (challenges && *challenges <= 0) return say("挑战次数不足");
  return (challenges ? affordable() : most()) == 0 ? say("体力不足") : "";
}

int levelAfter(int level, std::int64_t exp) {
  const auto& levels = data::level_upgrade();
  // Each step pays the current level's experience and needs a next level in the table, so the last
  // level is never passed.
  while (levels.find(level) && levels.find(level + 1) && exp >= levels.find(level)->exp)
    exp -= levels.find(level++)->exp;
  return level;
}
