#pragma once

#include <string>

#include "data/table.h"

namespace data {

struct SoundRow {
  int id = 0;
  std::string name;  // the file, below "resource/music/"
  std::string des;   // where it is heard
};

const Table<SoundRow>& sound();

}  // namespace data
