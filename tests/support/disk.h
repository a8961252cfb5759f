#pragma once

#include <filesystem>
#include <functional>
#include <string>

// Stands between this program and its disk while it lives: the test hears of every call beforehand that
// concerns a file below a folder, and may let it fail.
//
//   const Disk full(folder, [](const std::string& call) { return call == "write" ? ENOSPC : 0; });
class Disk {
 public:
  // Gets "open", "create", "lock", "read", "write", "fsync", "mkdir", "rename" or "remove"; gives 0 or the
  // failure's errno. What it does to files itself is not told.
  using Judge = std::function<int(const std::string& call)>;

  Disk(const std::filesystem::path& folder, Judge judge);
  Disk(const Disk&) = delete;
  ~Disk();
};
