#pragma once

#include <cstdint>
#include <utility>

// Counts shakes of the phone. Enough of them, each soon after the one before, ask for the giant.
class ShakeCounter {
 public:
  ShakeCounter(int enough, std::int64_t gap) : enough_(enough), gap_(gap) {}  // milliseconds

  bool shake(std::int64_t now) {  // true when it asks
    if (now - std::exchange(last_, now) > gap_) count_ = 0;
    count_ = (count_ + 1) % enough_;
    return count_ == 0;
  }

 private:
  const int enough_;
  const std::int64_t gap_;
  std::int64_t last_ = 0;
  int count_ = 0;
};
