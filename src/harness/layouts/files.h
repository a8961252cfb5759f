#pragma once

#include <string>
#include <vector>

// A layout by its two names: those of its folder and its file.
struct LayoutName {
  std::string directory, name;
};

std::vector<LayoutName> layoutFiles();  // all that the search paths lead to, in order
