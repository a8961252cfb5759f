/*
 * Defines functions of the C library anew, so that calls from the program and its libraries come
 * here first. Each asks fails(), which puts the call to the judge of the living Disk if the path
 * lies in its folder. If the judge names an error, errno is set and the caller gets the failure
 * value of that function; otherwise NEXT finds the real one and passes the call on.
 */
#include "disk.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <utility>

namespace fs = std::filesystem;

namespace {

// Lets calls through without taking the lock while no Disk lives.
std::atomic<bool> watched = false;
std::recursive_mutex mutex;  // guards the two below: packages are unpacked in a thread
std::string folder;
Disk::Judge judge;

bool fails(const char* call, const std::string& path) {
  if (!watched) return false;
  const std::lock_guard lock(mutex);
  if (!judge || path.find(folder) == path.npos) return false;
  // The judge is taken out while it runs. If it touches files itself, the same thread comes back
  // here, passes the recursive lock, finds no judge and goes on to the real call.
  const Disk::Judge now = std::exchange(judge, nullptr);
  const int error = now(call);
  judge = now;
  if (error) errno = error;
  return error != 0;
}

// Calls on an open file bring only its number, and Linux keeps the path behind it as a link in
// /proc.
std::string pathOf(int file) {
  std::error_code error;
  return watched ? fs::read_symlink("/proc/self/fd/" + std::to_string(file), error).string() : "";
}

}  // namespace

Disk::Disk(const fs::path& place, Judge test) {
  const std::lock_guard lock(mutex);
  // Only the last part of the path is compared, so the folder must be given without a slash at its
  // end: the name would be empty and match every path.
  folder = place.filename();  // no other has such a name
  judge = std::move(test);
  watched = true;
}

Disk::~Disk() {
  const std::lock_guard lock(mutex);
  watched = false;
  judge = nullptr;
}

// The calls by which the program, the C++ library and its file system library reach a disk.
#define NEXT(name) reinterpret_cast<decltype(&name)>(::dlsym(RTLD_NEXT, #name))
extern "C" {
int open(const char* path, int flags, ...) {
  va_list arguments;
  va_start(arguments, flags);
  // The third argument exists only when a file may be created, and reading it otherwise is
  // undefined.
  const mode_t rights = flags & O_CREAT ? va_arg(arguments, mode_t) : 0;
  va_end(arguments);
  return fails(flags & O_CREAT ? "create" : "open", path) ? -1 : NEXT(open)(path, flags, rights);
}
FILE* fopen(const char* path, const char* mode) {
  return fails(mode[0] == 'r' ? "open" : "create", path) ? nullptr : NEXT(fopen)(path, mode);
}
ssize_t read(int file, void* bytes, size_t size) {
  return fails("read", pathOf(file)) ? -1 : NEXT(read)(file, bytes, size);
}
ssize_t write(int file, const void* bytes, size_t size) {
  return fails("write", pathOf(file)) ? -1 : NEXT(write)(file, bytes, size);
}
size_t fwrite(const void* bytes, size_t size, size_t count, FILE* file) {
  return fails("write", pathOf(::fileno(file))) ? 0 : NEXT(fwrite)(bytes, size, count, file);
}
int fsync(int file) { return fails("fsync", pathOf(file)) ? -1 : NEXT(fsync)(file); }
int flock(int file, int operation) noexcept {
  return fails("lock", pathOf(file)) ? -1 : NEXT(flock)(file, operation);
}
int mkdir(const char* path, mode_t rights) noexcept {
  return fails("mkdir", path) ? -1 : NEXT(mkdir)(path, rights);
}
int rename(const char* from, const char* to) noexcept {
  return fails("rename", from) ? -1 : NEXT(rename)(from, to);
}
int remove(const char* path) noexcept { return fails("remove", path) ? -1 : NEXT(remove)(path); }
int unlinkat(int place, const char* name, int flags) noexcept {
  return fails("remove", name[0] == '/' ? name : pathOf(place) + "/" + name)
             ? -1
             : NEXT(unlinkat)(place, name, flags);
}
}
