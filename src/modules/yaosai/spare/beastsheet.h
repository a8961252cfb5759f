#pragma once

#include <array>

#include "modules/yaosai/yaosai_m.h"

// The figures of a beast as its cards and windows list them.
struct BeastSheet {
  struct Line {
    const char* caption;  // a text's key
    const char* icon;
    double value;
  };

  explicit BeastSheet(const BeastDetails& beast);

  // With the kind's own aptitudes, and its power at level 1.
  static BeastDetails ofKind(int kind, int level = 1);

  const data::BeastRow& kind;
  std::array<Line, 6> attributes;
  std::array<Line, 4> aptitudes;
  int expCap;       // at which the next level begins
  int materialExp;  // what it gives when it is used up
};
