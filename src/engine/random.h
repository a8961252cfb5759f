#pragma once

#include <cstdint>
#include <iterator>

#include "engine/the.h"

// The game's one source of chance. Seeded once at start; the same seed gives the same numbers on every
// machine.
class Random {
 public:
  explicit Random(std::uint64_t seed = 1) { this->seed(seed); }

  void seed(std::uint64_t seed) { state_ = seed; }

  double operator()();          // in [0, 1)
  int operator()(double last);  // 1 to last, both included; bounds are cut to whole numbers
  int operator()(double first, double last);

  // One of a list that isn't empty.
  template <class List>
  const auto& pick(const List& list) {
    return list[static_cast<std::size_t>((*this)(static_cast<double>(std::size(list))) - 1)];
  }

 private:
  std::uint64_t next();

  std::uint64_t state_;
};

inline constexpr The<Random> chance;
