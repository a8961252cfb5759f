#pragma once

#include <string>

#include "data/bonus.h"
#include "data/table.h"

namespace data {

// A gem of one kind and level. Ten ids in a row are the levels of one kind, so the next level is the next id.
struct GemRow {
  int id = 0, type = 0, level = 0;
  std::string name, icon, source;
  int pos = 0, hole = 0;          // the equipment slot and its hole that take the gem
  int gem_num = 0, rune_num = 0;  // gems of the level below and recipes that composing this one takes
  Bonus add;
};

// What raising a set gem of level `id` to the next costs, and what a level makes of every kind.
struct GemLevelRow {
  int id = 0;
  std::string type;  // the currency, "silver" or "gold"
  int num = 0;
  int gem_num = 0, rune_num = 0;
  int growth = 0;  // times the bonus of level 1
};

// The recipe that composing a gem of level `id` uses up.
struct RuneRow {
  int id = 0, level = 0;
  std::string name, dec, source;
  int icon = 0;
};

const Table<GemRow>& gem();
const Table<GemLevelRow>& gem_upgrade();
const Table<RuneRow>& rune();

}  // namespace data
