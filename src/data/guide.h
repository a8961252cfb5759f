#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"
#include "engine/geometry.h"

namespace data {

// One thing that must hold for the tutorial to jump: ["buliding_level_more", "GoldMiner", 0]. `what` is a
// building, a screen, a piece of equipment, a copy or the number of a skill slot, whatever the condition asks
// about.
struct GuideCondition {
  std::string kind, what;
  int level = 0;
};

// How a step is shown. 2, 3, 4 and 11 draw its elements and wait for a report.
enum GuideWay {
  kGuideExplain = 1,  // a tap anywhere ends it
  kGuidePanToBuilding = 5,
  kGuidePanToCopy = 6,
  kGuideReported = 7,  // points at the widget that a report brings along
  kGuideBeastTab = 12,
};

// A step of the tutorial. The step after it is the next id, unless one of the alternatives in
// `jump_condition` holds: then it is the step at the same place of `jump_node`.
struct GuideRow {
  int id = 0;
  std::string note, target;  // in words, for those who edit the table; the game reads neither
  int stage = 0, roll_back = 0, special_jump_node = 0;
  int way = 0;
  std::string struct_;         // the object of the step: a building, a copy, a slot
  std::string param;           // the same, also where the step's report does not name it
  std::vector<int> condition;  // unlock groups that must be open
  std::vector<std::vector<GuideCondition>> jump_condition;
  std::vector<int> jump_node;
  std::vector<std::string> op_event;
  // What it costs, in currencies and "activity", action points. Who stands before it is given what he lacks
  // of the currencies.
  std::vector<Reward> needs;
  std::vector<int> animation;  // rows of guide_resource()
};

enum GuideElement { kGuideBubble = 1, kGuideDialogue, kGuideHand, kGuideFrame };
inline constexpr int kGuideOwnSize = 3;  // the `size` of a frame that is `wide` by `high`

// Something that a step draws over the screen. Its `way` is a GuideElement.
struct GuideResourceRow {
  int id = 0, way = 0;
  std::string event, on_event;  // the question for the target's place, and its answer; none without a target
  std::string word, avatar, style, append, file;
  int size = 0, wide = 0, high = 0;
  Point location;  // from the middle of the target
};

// A text of the first battle.
struct GuideWordRow {
  std::string id, text;
};

// What the game server gives a player for passing the step `id`, beside what the next steps need.
struct GuideSupplyRow {
  int id = 0;
  std::vector<Reward> at_least;  // currencies are filled up to this
  std::vector<Reward> gifts;
  std::vector<Reward> letter;  // gifts that come by letter
  bool raided = false;         // the report of a raid that was beaten off
};

const Table<GuideRow>& guide();
const Table<GuideResourceRow>& guide_resource();
const Table<GuideWordRow>& guidewords();
const Table<GuideSupplyRow>& guide_supply();

}  // namespace data
