#pragma once

#include <cstdint>
#include <string>

#include "engine/the.h"

// All time that the game sees. In a window it follows the machine's clocks; stepped, it moves only with the
// frames, so that a story or a test always sees the same times.
class Clock {
 public:
  enum class Mode { real, stepped };

  // `start` is the wall clock, in seconds since 1970, at which a stepped clock begins.
  explicit Clock(Mode mode = Mode::real, std::int64_t start = 1'400'000'000);

  std::int64_t milliseconds() const;       // grows steadily and is far above 0 from the start
  std::int64_t awakeMilliseconds() const;  // the same, but stands still while the machine sleeps
  std::int64_t seconds() const;            // wall clock, whole seconds since 1970
  // Where the player is; a stepped clock stands in Greenwich on every machine.
  std::string timeOfDay() const { return local("%H:%M:%S"); }
  std::string date() const { return local("%Y-%m-%d"); }

  bool stepped() const { return mode_ == Mode::stepped; }
  void advance(double seconds);  // stepped clocks only

 private:
  std::string local(const char* format) const;

  Mode mode_;
  double passed_ = 0;
  std::int64_t start_;
};

// Not named `clock`, which is taken by the C library.
inline constexpr The<Clock> gameClock;

// For what counts down: how many whole seconds have passed since the last time. Ask it every frame. After an
// absence the first frame then takes off all of it, before the server answers with times that are up to date.
class PassedSeconds {
 public:
  int take();

 private:
  std::int64_t counted_ = gameClock->milliseconds();
};
