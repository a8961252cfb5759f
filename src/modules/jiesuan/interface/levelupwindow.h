#pragma once

#include <functional>

#include "modules/jiesuan/jiesuan_m.h"
#include "ui/basepane.h"

// The hero's new level and what it brings, piece by piece. A tap anywhere goes on, at any moment.
class LevelUpWindow : public Node {
 public:
  LevelUpWindow(const LevelUp& gains, const std::function<void()>& onTap);
};
