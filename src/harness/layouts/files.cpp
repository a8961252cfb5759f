/*
 * Gathers the JSON files below resource/layout in each search path into a sorted set of folder and
 * stem, so a layout found under several paths appears once.
 */
#include "harness/layouts/files.h"

#include <set>

#include "engine/files.h"
#include "engine/filesbelow.h"

std::vector<LayoutName> layoutFiles() {
  std::set<std::pair<std::string, std::string>> found;
  for (const auto& folder : files->searchPaths()) {
    const auto top = folder / "resource/layout";
    for (const auto& file : filesBelow(top, {".json"}))
      found.emplace(*file.lexically_relative(top).begin(), file.stem());
  }
  std::vector<LayoutName> names;
  for (const auto& [directory, name] : found) names.push_back({directory, name});
  return names;
}
