#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

#include "data/guide.h"
#include "util/guidecomponent.h"

// What the overlay points at: a box in the points of a node.
struct GuideTarget {
  Weak<Node> container;  // false when no screen has the widget now
  Rect box;
  int inEyes = 0;  // on a map that pans: 1 on an earlier screen, 2 on a later one

  friend bool operator==(const GuideTarget&, const GuideTarget&) = default;
};

using GuideTargets = std::map<std::string, GuideTarget, std::less<>>;  // by the name of the answer

// An answer's box, with the fixed adjustment that its name has.
GuideTarget makeTarget(std::string_view answer, const GuideComponentInfo& info);

// Asks the open screens where the widgets of a step are.
class Probes {
 public:
  Probes() = default;
  Probes(const Probes&) = delete;
  ~Probes();

  // Has an entry for every question, answered or not.
  GuideTargets sendProbes(const data::GuideRow& step);

 private:
  void ask(std::string_view probe, std::string_view answer, const std::string& param);

  std::set<std::string, std::less<>> heard_;  // the answers that have a listener
  GuideTargets targets_;
};
