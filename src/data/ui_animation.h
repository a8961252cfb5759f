#pragma once

#include <string>

#include "data/table.h"

namespace data {

// Pictures shown one after the other.
struct AnimationRow {
  std::string id;
  int num = 0;
  std::string resource;  // the row of cfg_res() that holds the frames; others may have loaded them if empty
  std::string startname;
  float time = 0;  // seconds a frame

  std::string frame(int index) const;  // "ui_effect_1025_07.png"; the first is 0
};

const Table<AnimationRow>& cfg_ui();

}  // namespace data
