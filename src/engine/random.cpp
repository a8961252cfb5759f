#include "engine/random.h"

#include <cmath>

// splitmix64: small, fast, and good from the first number on whatever the seed.
std::uint64_t Random::next() {
  std::uint64_t z = (state_ += 0x9e3779b97f4a7c15);
  z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
  z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
  return z ^ (z >> 31);
}

double Random::operator()() { return static_cast<double>(next() >> 11) * 0x1.0p-53; }

int Random::operator()(double last) { return (*this)(1, last); }

int Random::operator()(double first, double last) {
  const double low = std::trunc(first), high = std::trunc(last);
  if (high <= low) return static_cast<int>(low);
  return static_cast<int>(low + std::floor((*this)() * (high - low + 1)));
}
