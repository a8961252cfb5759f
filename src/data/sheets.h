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

}  // namespace data
