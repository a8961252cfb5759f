#pragma once

#include <chrono>
#include <optional>
#include <string>

#include "engine/geometry.h"

// The people who watch a story in a window. It keeps their pace and shows them the line and the finger; the
// game notices nothing of it, so a story passes the same with them and without.
class Audience {
 public:
  struct Left {};  // thrown when they close the window or press Escape

  void showLine(const std::string& line);
  void showFinger(std::optional<Point> place);

  void awaitFrame();          // until the next one is due
  void hold(double seconds);  // the game stands still meanwhile

 private:
  std::chrono::steady_clock::time_point due_;
};
