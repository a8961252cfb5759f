#pragma once

#include <cstdint>
#include <functional>
#include <map>

#include "engine/the.h"

// What the server will do later, in the time of gameClock.
class Agenda {
 public:
  void in(double seconds, std::function<void()> task);
  void run();                 // what is due, in order
  std::int64_t next() const;  // milliseconds of gameClock, 0 for nothing

 private:
  std::multimap<std::int64_t, std::function<void()>> tasks_;
};

inline constexpr The<Agenda> agenda;
