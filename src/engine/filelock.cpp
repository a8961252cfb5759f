/*
 * Takes an exclusive flock on a file of its own and holds it through the open descriptor. The
 * constructor retries for about two seconds; a failure stays in error_ or is thrown. isHeld()
 * later checks that the path still leads to the locked file.
 */
#include "engine/filelock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <thread>
#include <utility>

namespace {

// 0 or the error's number: EWOULDBLOCK when another process has it.
int lockSoon(int file) {
  using namespace std::chrono_literals;
  const auto limit = std::chrono::steady_clock::now() + 2s;
  while (::flock(file, LOCK_EX | LOCK_NB) != 0) {
    const int error = errno;
    // Another holder may let go and a signal only interrupts the call; waiting is not expected to
    // cure other errors.
    const bool mayPass = error == EWOULDBLOCK || error == EINTR;
    if (!mayPass || std::chrono::steady_clock::now() >= limit) return error;
    std::this_thread::sleep_for(20ms);
  }
  return 0;
}

bool canWriteInto(const std::filesystem::path& folder) {
  return ::access(folder.empty() ? "." : folder.c_str(), W_OK) == 0;
}

}  // namespace

// Network drives lock only what is open for writing.
FileLock::FileLock(std::filesystem::path path)
    : path_(std::move(path)), file_(::open(path_.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666)) {
  const int error = file_ < 0 ? errno : lockSoon(file_);
  if (!error) return;
  // Closed here because no destructor runs when the constructor throws.
  if (file_ >= 0) ::close(std::exchange(file_, -1));
  error_ = {error, std::generic_category()};
  const bool isFull = error == ENOSPC || error == EDQUOT;
  if (!isTaken() && !isFull && canWriteInto(path_.parent_path()))
    throw std::system_error(error_, "can't lock " + path_.string());
}

FileLock::~FileLock() {
  if (file_ >= 0) ::close(file_);
}

bool FileLock::isHeld() const {
  struct stat held {};
  struct stat there {};
  // An equal device and inode mean that the path still names the open file; one made anew in its
  // place differs.
  return file_ >= 0 && ::fstat(file_, &held) == 0 && ::stat(path_.c_str(), &there) == 0 &&
         held.st_dev == there.st_dev && held.st_ino == there.st_ino;
}
