#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <vector>

#include "engine/the.h"

// Calls that belong to no node and survive a change of scene; their owner cancels them. They come in the
// order in which they were asked for, each at most once a frame.
class Timers {
 public:
  using Handle = int;  // above 0
  using Call = std::function<void(double seconds)>;

  // A timer normally stands still while the game is paused; the heartbeat must not.
  enum class Runs { inPlay, always };

  using Place = std::source_location;

  Handle everyFrame(Call call, Place place = Place::current());
  Handle every(double seconds, Call call, Runs runs = Runs::inPlay,  // first after `seconds`
               Place place = Place::current());
  Handle once(double seconds, std::function<void()> call, Runs runs = Runs::inPlay);

  // Harmless for 0, for a handle that has ended, and from inside any timer's call.
  void cancel(Handle handle);

  void step(double seconds, bool paused);
  std::size_t count() const { return timers_.size(); }
  void showAll() const;  // logs who made those that run, to find one that nobody cancels

 private:
  struct Timer {
    Handle handle;
    double period;
    Call call;
    Runs runs;
    Place place;
    bool repeats = true;
    bool cancelled = false;
    double passed = 0;
  };

  Handle add(Timer timer);

  std::vector<std::shared_ptr<Timer>> timers_;
  Handle last_ = 0;
};

inline constexpr The<Timers> timers;
