#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "engine/clock.h"
#include "zarn/log.h"

// A stopwatch that logs. End starts the next lap of its name.
//
//   Benchmark watch;
//   watch.Start("map");
//   watch.End("map");  // benchmark[map]: 12(ms)
class Benchmark {
 public:
  void Start(const std::string& name = kGlobal) { marks_[name] = gameClock->milliseconds(); }

  // Milliseconds; nothing for a name that was never started.
  std::optional<std::int64_t> End(const std::string& name = kGlobal) {
    std::optional<std::int64_t> elapsed;
    if (marks_.contains(name)) elapsed = gameClock->milliseconds() - marks_.at(name);
    Start(name);
    vellog("benchmark[%s]: %s(ms)", name, elapsed);
    return elapsed;
  }

 private:
  static constexpr const char* kGlobal = "global";

  std::map<std::string, std::int64_t> marks_{{kGlobal, 0}};
};
