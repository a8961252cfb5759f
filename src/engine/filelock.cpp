#include "engine/filelock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <thread>

// Where no lock can be made, as on a read-only disk, nobody writes anything either.
FileLock::FileLock(const std::filesystem::path& file)
    : file_(::open(file.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, 0666)) {
  using namespace std::chrono_literals;
  const auto limit = std::chrono::steady_clock::now() + 2s;
  while (file_ >= 0 && ::flock(file_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    taken_ = std::chrono::steady_clock::now() >= limit;
    if (taken_) return;
    std::this_thread::sleep_for(20ms);
  }
}

FileLock::~FileLock() {
  if (file_ >= 0) ::close(file_);
}
