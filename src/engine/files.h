#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/the.h"

// Finds the game's files. A name such as "resource/font/a.fnt" is looked for below each search path in turn,
// so a file in the patch folder, which comes first, replaces the packaged one.
class Files {
 public:
  // `writable` is the player's own folder: settings, patches, logs.
  explicit Files(std::filesystem::path writable);

  const std::filesystem::path& writable() const { return writable_; }

  void addSearchPath(std::filesystem::path folder);     // behind the others
  void insertSearchPath(std::filesystem::path folder);  // before the others; repeating it changes nothing
  const std::vector<std::filesystem::path>& searchPaths() const { return paths_; }

  std::optional<std::filesystem::path> find(std::string_view name) const;
  std::vector<std::filesystem::path> findAll(std::string_view name) const;  // in the order of the paths
  std::optional<std::string> read(std::string_view name) const;             // the first one, as bytes

 private:
  std::filesystem::path writable_;
  std::vector<std::filesystem::path> paths_;
};

inline constexpr The<Files> files;

// The whole file as bytes, or nothing when it can't be read.
std::optional<std::string> readFile(const std::filesystem::path& path);

// The same for a file that the program writes again later. One that is there but can't be read throws a
// std::system_error that names it: taken for a missing file, it would be lost with the next write.
std::optional<std::string> readIfThere(const std::filesystem::path& path);

// Writes a new file, which only its owner can read, and moves it over the old one, so that after a power cut
// either of them is whole. True once that is on the disk; else the reason is in the log, if it `logs`.
bool replaceFile(const std::filesystem::path& path, std::string_view bytes, bool logs = true);

// Brings a folder to the disk. Only then does the new name of a file in it last.
bool syncFolder(const std::filesystem::path& path);

// The folder in which the running program lies.
std::filesystem::path programFolder();

// The search paths of a build: every folder that holds a folder "resource", from the program's own upwards to
// the project, whose resource/conf.json ends the climb. What lies above may belong to somebody else.
std::vector<std::filesystem::path> resourceFolders();
