#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/skill_set.h"
#include "engine/geometry.h"

namespace data {

// Whole numbers from which one is drawn.
struct Spread {
  int least = 0, most = 0;
};

// One prop of a pattern.
struct PatternProp {
  float ahead = 0, up = 0;  // added to the entry's dx and dy
  float right = 0;          // and this, whichever way the caster faces
  bool behind = false;      // on the caster's other side
  bool mirrored = false;    // looks and flies the other way
  double delay = 0;
  float scale = 1, grow = 0;  // its size is the entry's scale * scale + grow,
  Spread percent{100, 100};   // times this
};

// Which numbers of a skill entry the pattern uses.
struct EntryFields {
  bool dx = false, dy = false, b2x = false, b2y = false, scale = false, activeTime = false, knockout = false;
};

// Props that a skill handler of this name puts around its caster. skill_pattern.json explains the columns.
struct SkillPatternRow {
  std::string id;
  SkillWord start = SkillWord::start_str, over = SkillWord::end_str;
  EntryFields uses, sized;
  int flyType = 0;
  std::optional<double> life;
  Point speed;
  Spread aheadBy, upBy, climbBy;
  double delay_hurt_time = 0;
  bool ends = false, falls = false, isEndOnGround = false, passesWalls = false, turns = false, inTurn = false;
  std::vector<PatternProp> props{{}};
};

const Table<SkillPatternRow>& skill_pattern();

}  // namespace data
