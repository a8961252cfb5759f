#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/skill/homingarc.h"
#include "data/skill_set.h"
#include "engine/weak.h"
#include "native/actionstate.h"

class Character;
class FlightProp;
struct SkillEntry;

// What a skill does at its start, at a frame event of its animation or in every frame: a function, or the
// pattern of props of this name.
struct SkillFunc {
  void (*function)(Character& caster, SkillEntry& entry) = nullptr;
  const std::string* pattern = nullptr;

  explicit operator bool() const { return function || pattern; }
  void operator()(Character& caster, SkillEntry& entry) const;  // an empty one does nothing
};

// One skill of one character: its row of the table, its cooldown, and what its handlers keep between calls.
struct SkillEntry {
  struct Ball {
    Weak<FlightProp> prop;
    std::optional<HomingArc> arc;
  };

  explicit SkillEntry(const data::SkillEntryRow& config);  // raises when a handler's name is unknown

  bool isReady(std::int64_t now) const { return cd * 1000 < static_cast<double>(now - begin_t); }

  const data::SkillEntryRow* row;
  double cd;                 // seconds
  std::int64_t begin_t = 0;  // the last start, on the battle's clock
  SkillFunc startFunc, frameFunc, updateFunc;
  std::optional<int> index;  // counts calls, for patterns that differ from one to the next
  std::vector<Ball> balls;   // that are homing in
};

// The four skills and the sprint of one character.
class SkillSet {
 public:
  static std::unique_ptr<SkillSet> newSkillWithName(const std::string& name);  // null without such a set
  explicit SkillSet(const data::SkillSetRow& config);

  SkillEntry* getSkillInfo(ActionState state);  // null without an entry
  int size() const;
  void setCooldowns(double seconds);

  // False, and nothing changes, without an entry or during its cooldown, which runs from the start.
  bool Start(Character& caster, ActionState state);
  void update(Character& caster);  // once a frame

 private:
  std::array<std::optional<SkillEntry>, 5> entries_;  // the sprint, then by slot
};
