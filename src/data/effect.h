#pragma once

#include <string>

#include "data/table.h"

namespace data {

// base + growth * level. Where techs or curse items share an effect, `id` is the one that the line is for.
struct EffectLine {
  int id = 0;
  double base = 0, growth = 0;
  double ratio = 0;  // of a buff: the share of maxhp that it takes at each tick, or of damage that it adds
};

// What the levels of something bring, by the name that other tables call it.
struct EffectRow {
  std::string id;
  Table<EffectLine> lines;
};

const Table<EffectRow>& effect();

}  // namespace data
