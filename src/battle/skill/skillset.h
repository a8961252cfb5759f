#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>

#include "native/actionstate.h"

class Character;

struct SkillEntry {
  double cd = 0;  // seconds
  std::int64_t begin_t = 0;

  bool isReady(std::int64_t now) const { return cd * 1000 < static_cast<double>(now - begin_t); }
};

// The skills of one character, by action state. No set is configured yet.
class SkillSet {
 public:
  static std::unique_ptr<SkillSet> newSkillWithName(const std::string&) { return nullptr; }

  SkillEntry* getSkillInfo(ActionState) { return nullptr; }
  bool Start(Character&, ActionState) { return false; }
  void update(Character&) {}
  std::size_t size() const { return 0; }
  void setCooldowns(double) {}
};
