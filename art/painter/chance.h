#pragma once
#include <cstdint>
#include <string_view>

// Random numbers that are the same on every machine.
class Chance {
 public:
  explicit Chance(unsigned seed) : state_(seed | 1u) {}
  double operator()(double from, double to) {
    state_ ^= state_ << 13;
    state_ ^= state_ >> 17;
    state_ ^= state_ << 5;
    return from + (to - from) * (state_ / 4294967296.0);
  }

 private:
  uint32_t state_;
};

// A seed from a text, so that chance differs from name to name.
inline unsigned seedOf(std::string_view text) {
  unsigned seed = 17;
  for (const char letter : text) seed = seed * 31 + letter;
  return seed;
}
