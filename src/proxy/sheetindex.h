#pragma once

#include <set>
#include <string>
#include <unordered_map>
#include <vector>

// Knows which sheet holds a picture. When a screen shows one whose sheet nobody has loaded, the sheet is
// loaded then and there.
class SheetIndex {
 public:
  SheetIndex();  // answers spriteFrames->onMissing

  bool SafeFrame(const std::string& frame);  // false when no sheet has it

  void ParsePlist(const std::string& sheet);  // reads the names in it, once
  void ParseAllPlist();                       // in all sheets of cfg_res(); a missing picture does it, too

 private:
  std::unordered_map<std::string, std::vector<std::string>> sheets_;  // by frame; the first one counts
  std::set<std::string> parsed_;
};
