#pragma once

#include <string>
#include <unordered_map>

#include "engine/the.h"

// Knows which sheet holds a picture. When a screen shows one whose sheet nobody has loaded, the sheet is
// loaded then and there.
class SheetIndex {
 public:
  SheetIndex();  // answers spriteFrames->onMissing

  bool SafeFrame(const std::string& frame);  // false when no sheet has it

  // Reads the names in all sheets of cfg_res(), once. The first missing picture does it, too.
  void ParseAllPlist();

 private:
  std::unordered_map<std::string, std::string> sheets_;  // by frame
  bool parsed_ = false;
};

inline constexpr The<SheetIndex> sheetIndex;
