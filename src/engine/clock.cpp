#include "engine/clock.h"

#include <cmath>
#include <ctime>

namespace {
// "Never" is written as 0 or as a large negative time in places, so the first real time lies well above both.
constexpr std::int64_t kFirstMillisecond = 1'000'000'000;
constexpr double kRounding = 1e-6;

// Waits go on while the machine sleeps, when the usual steady clock of Linux stands still.
#ifdef CLOCK_BOOTTIME
constexpr clockid_t kAlsoAsleep = CLOCK_BOOTTIME;
#else
constexpr clockid_t kAlsoAsleep = CLOCK_MONOTONIC;
#endif

std::int64_t read(clockid_t clock) {
  timespec now{};
  ::clock_gettime(clock, &now);
  return kFirstMillisecond + std::int64_t{now.tv_sec} * 1000 + now.tv_nsec / 1'000'000;
}
}  // namespace

Clock::Clock(Mode mode, std::int64_t start) : mode_(mode), start_(start) {}

std::int64_t Clock::milliseconds() const {
  if (stepped()) return kFirstMillisecond + static_cast<std::int64_t>(std::floor(passed_ * 1000 + kRounding));
  return read(kAlsoAsleep);
}

std::int64_t Clock::awakeMilliseconds() const { return stepped() ? milliseconds() : read(CLOCK_MONOTONIC); }

std::int64_t Clock::seconds() const {
  if (stepped()) return start_ + static_cast<std::int64_t>(std::floor(passed_ + kRounding));
  return std::time(nullptr);
}

std::string Clock::local(const char* format) const {
  const std::time_t now = seconds();
  char text[32];
  return {text,
          std::strftime(text, sizeof text, format, stepped() ? std::gmtime(&now) : std::localtime(&now))};
}

void Clock::advance(double seconds) { passed_ += seconds; }

int PassedSeconds::take() {
  const std::int64_t seconds = (gameClock->milliseconds() - counted_) / 1000;
  counted_ += seconds * 1000;
  return static_cast<int>(seconds);
}
