#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/table.h"

namespace data {

// The sprite sheets that a screen needs, below "resource/".
struct SheetsRow {
  std::string id;
  std::vector<std::string> sheets;
};

const Table<SheetsRow>& cfg_res();

// The picture of the first sheet of a screen: "resource/ui/common.png".
std::optional<std::string> GetPNGPath(const std::string& screen);
std::optional<std::string> common_png();

// Whether a sheet or a skeleton is worth 8 bits a channel; all others have 4.
bool rgba8888(std::string_view name);

// A bitmap font, by the name of what it counts.
struct FontRow {
  std::string id;
  std::string file;
};

const Table<FontRow>& PNGTable();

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
