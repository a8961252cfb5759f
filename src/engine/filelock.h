#pragma once

#include <filesystem>
#include <system_error>

// Keeps other processes away from files that only one may write. The lock is a file of its own, which stays;
// it is free again once this object or its process has ended, however that ends.
class FileLock {
 public:
  // Waits a moment for a holder who is about to end. Throws a std::system_error where files can be written
  // but not locked.
  explicit FileLock(std::filesystem::path path);
  FileLock(const FileLock&) = delete;
  ~FileLock();

  std::error_code error() const { return error_; }                             // why it has none
  bool isTaken() const { return error_ == std::errc::operation_would_block; }  // by another process

  // To be asked before each write. False when there is an error, and once its folder has been deleted or
  // moved: another process may hold a new one in its place.
  bool isHeld() const;

 private:
  std::filesystem::path path_;
  int file_;
  std::error_code error_;
};
