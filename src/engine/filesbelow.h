#pragma once

#include <filesystem>
#include <initializer_list>
#include <string_view>
#include <vector>

// The files below a folder whose names end like this, in the order of their names; none without a folder.
// What editors put beside a file, such as ".prop.json.swp" and ".#prop.json", is left out.
std::vector<std::filesystem::path> filesBelow(const std::filesystem::path& folder,
                                              std::initializer_list<std::string_view> endings);
