#pragma once

#include <string>

// Where the game's files lie, below any of the search paths.

inline constexpr const char* ResourcePath = "resource/";

inline std::string GetResourcePath(const std::string& folder) { return ResourcePath + folder + "/"; }
inline std::string GetFullPlistPath(const std::string& sheet) { return ResourcePath + sheet; }

// The folder of a skeleton's files.
inline std::string GetCharaterJsonPath(const std::string& name) {
  return GetResourcePath("character") + name + "/";
}

// Empty for no name.
inline std::string GetMusicPath(const std::string& name) {
  return name.empty() ? "" : GetResourcePath("music") + name;
}
