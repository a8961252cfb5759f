#pragma once

#include <optional>
#include <string>

#include "data/guide.h"

// Where the player is, as far as the screens have told the tutorial.
struct Whereabouts {
  std::string screen;       // the one entered last: "territory", "copy", "skillpane", ...
  std::string copyMapType;  // "normal_copy" or "elite_copy"
};

// The step to go to in place of `step`, because its purpose is met already. Nothing if it has to be done.
std::optional<int> jumpFrom(const data::GuideRow& step, const Whereabouts& where);
