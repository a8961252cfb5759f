#include "harness/layouts/files.h"

#include <set>

#include "engine/files.h"

std::vector<LayoutName> layoutFiles() {
  std::set<std::pair<std::string, std::string>> found;
  for (const auto& folder : files->searchPaths()) {
    std::error_code none;  // where there are no layouts
    const auto top = folder / "resource/layout";
    for (const auto& file : std::filesystem::recursive_directory_iterator(top, none)) {
      const auto path = file.path().lexically_relative(top);
      if (path.extension() == ".json") found.emplace(*path.begin(), path.stem());
    }
  }
  std::vector<LayoutName> names;
  for (const auto& [directory, name] : found) names.push_back({directory, name});
  return names;
}
