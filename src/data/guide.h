#pragma once

#include <string>
#include <vector>

#include "data/table.h"
#include "engine/geometry.h"

namespace data {

// One thing that must hold for the tutorial to jump: ["buliding_level_more", "GoldMiner", 0]. `what` is a
// building, a screen, a piece of equipment or the number of a skill slot, whatever the condition asks about.
struct GuideCondition {
  std::string kind, what;
  int level = 0;
};

// A step of the tutorial. The step after it is the next id, unless one of the alternatives in
// `jump_condition` holds: then it is the step at the same place of `jump_node`.
struct GuideRow {
  int id = 0;
  std::string note, target;
  int stage = 0, roll_back = 0, special_jump_node = 0;
  int way = 0;
  std::string struct_;         // the object of the step: a building, a copy, a slot
  std::vector<int> condition;  // unlock groups that must be open
  std::vector<std::vector<GuideCondition>> jump_condition;
  std::vector<int> jump_node;
  std::vector<std::string> op_event;
  std::vector<int> animation;  // rows of guide_resource()
};

// Something that a step draws over the screen: 1 a speech bubble, 2 the tutor, 3 a pointing hand, 4 a frame.
struct GuideResourceRow {
  int id = 0, way = 0;
  std::string event, on_event;  // the question for the target's place, and its answer; none without a target
  std::string word, avatar, style, append, file;
  int size = 0, wide = 0, high = 0;
  Point location;  // from the middle of the target
};

const Table<GuideRow>& guide();
const Table<GuideResourceRow>& guide_resource();

}  // namespace data
