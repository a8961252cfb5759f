#include "loudness.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double kRound = 0.4, kPeak = 0.66;  // peaks are rounded off from one to the other

// A filter of second order.
class Filter {
 public:
  struct Factors {
    double in, in1, in2, out1, out2;  // of this sample and of those one and two before it
  };
  explicit Filter(const Factors& factors) : f_(factors) {}

  double operator()(double sample) {
    const double out = f_.in * sample + f_.in1 * in1_ + f_.in2 * in2_ - f_.out1 * out1_ - f_.out2 * out2_;
    in2_ = std::exchange(in1_, sample);
    out2_ = std::exchange(out1_, out);
    return out;
  }

 private:
  Factors f_;
  double in1_ = 0, in2_ = 0, out1_ = 0, out2_ = 0;
};

// The two filters of the standard, for kSoundRate: one raises what is above 1,500 Hz, the other takes away
// the deepest.
constexpr Filter::Factors kBright{1.479825351, -2.170728613, 0.860842485, -1.338305366, 0.508244559};
constexpr Filter::Factors kDeep{1, -2, 1, -1.978397590, 0.978514420};

float rounded(double sample) {
  const double size = std::abs(sample), room = kPeak - kRound;
  if (size < kRound) return static_cast<float>(sample);
  return static_cast<float>(std::copysign(kRound + room * std::tanh((size - kRound) / room), sample));
}

}  // namespace

double loudness(const Samples& samples, double moment) {
  const size_t window = std::min(samples.size(), static_cast<size_t>(moment * kSoundRate));
  Filter bright(kBright), deep(kDeep);
  std::vector<double> energy;
  double sum = 0, most = 1e-12;
  for (const float sample : samples) {
    const double heard = deep(bright(sample));
    energy.push_back(heard * heard);
    sum += energy.back();
    if (energy.size() > window) sum -= energy[energy.size() - 1 - window];
    most = std::max(most, sum);
  }
  return 10 * std::log10(2 * most / window) - 0.691;
}

Samples atLoudness(const Samples& samples, double wanted, double moment) {
  Samples out = samples;
  double gain = 1;
  for (int i = 0; i < 4; ++i) {  // more than once, because rounding off takes away some of it
    gain *= std::pow(10, (wanted - loudness(out, moment)) / 20);
    std::ranges::transform(samples, out.begin(), [gain](float sample) { return rounded(sample * gain); });
  }
  return out;
}
