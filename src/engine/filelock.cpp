#include "engine/filelock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <system_error>
#include <thread>
#include <utility>

static bool canWriteInto(const std::filesystem::path& folder) {
  return ::access(folder.empty() ? "." : folder.c_str(), W_OK) == 0;
}

// Network drives lock only what is open for writing.
FileLock::FileLock(std::filesystem::path path)
    : path_(std::move(path)), file_(::open(path_.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0666)) {
  using namespace std::chrono_literals;
  const auto limit = std::chrono::steady_clock::now() + 2s;
  while (file_ >= 0 && ::flock(file_, LOCK_EX | LOCK_NB) != 0) {
    isTaken_ = errno == EWOULDBLOCK && std::chrono::steady_clock::now() >= limit;
    if (isTaken_ || (errno != EWOULDBLOCK && errno != EINTR)) {
      const int error = errno;
      ::close(std::exchange(file_, -1));
      errno = error;
    } else {
      std::this_thread::sleep_for(20ms);
    }
  }
  const int error = errno;
  const bool isFull = error == ENOSPC || error == EDQUOT;
  if (file_ < 0 && !isTaken_ && !isFull && canWriteInto(path_.parent_path()))
    throw std::system_error(error, std::generic_category(), "can't lock " + path_.string());
}

FileLock::~FileLock() {
  if (file_ >= 0) ::close(file_);
}

bool FileLock::isHeld() const {
  struct stat held {
  }, there{};
  return file_ >= 0 && ::fstat(file_, &held) == 0 && ::stat(path_.c_str(), &there) == 0 &&
         held.st_dev == there.st_dev && held.st_ino == there.st_ino;
}
