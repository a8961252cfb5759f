#pragma once

#include <filesystem>

// Keeps other processes away from files that only one may write. The lock is a file of its own, which stays;
// it is free again once this object or its process has ended, however that ends.
class FileLock {
 public:
  explicit FileLock(const std::filesystem::path& file);  // waits a moment for a holder who is about to end
  FileLock(const FileLock&) = delete;
  ~FileLock();

  bool isTaken() const { return taken_; }  // by another process

 private:
  int file_;
  bool taken_ = false;
};
