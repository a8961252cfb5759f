/*
 * Walks a folder tree and returns the matching paths, sorted as whole paths.
 */
#include "engine/filesbelow.h"

#include <algorithm>
#include <string>

namespace fs = std::filesystem;

std::vector<fs::path> filesBelow(const fs::path& folder, std::initializer_list<std::string_view> endings) {
  std::vector<fs::path> found;
  std::error_code missing;
  // With the error code, a folder that does not exist gives an empty walk instead of an exception.
  for (const auto& entry : fs::recursive_directory_iterator(folder, missing)) {
    // extension() starts at the last dot, so "a.prop.json" matches ".json" but not ".prop.json".
    const std::string name = entry.path().filename(), ending = entry.path().extension();
    if (!name.starts_with('.') && std::ranges::count(endings, ending) > 0) found.push_back(entry.path());
  }
  std::ranges::sort(found);
  return found;
}
