#pragma once

#include <cstdint>
#include <optional>
#include <string>

// What limits the number of runs of one sweep.
struct SweepLimits {
  int sweeps = 0;
  int energy = 0, energyPerRun = 0;
  std::optional<int> challenges;  // nothing for a normal copy

  int most() const;
  int suggested() const;
  std::string whyNoMore() const;  // than the most
  std::string whyNone() const;    // empty while the button may be pressed

 private:
  int affordable() const;
};

int levelAfter(int level, std::int64_t exp);  // of a hero with this experience on that level
