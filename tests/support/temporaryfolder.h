#pragma once

#include <cstdlib>
#include <filesystem>
#include <string>

// The path of a new, empty folder of the test's own, which goes with it.
class TemporaryFolder : public std::filesystem::path {
 public:
  TemporaryFolder() : path(make()) {}
  TemporaryFolder(const TemporaryFolder&) = delete;
  ~TemporaryFolder() { std::filesystem::remove_all(*this); }

 private:
  static std::string make() {
    std::string name = std::filesystem::temp_directory_path() / "test-XXXXXX";
    return mkdtemp(name.data());
  }
};
