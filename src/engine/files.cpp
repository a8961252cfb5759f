/*
 * Looks up names along an ordered list of folders, and reads and writes whole files through POSIX
 * calls. The helpers report errors through errno or its number: readFile() turns any of them into
 * an empty result, readIfThere() only that of a missing file. replaceFile() depends on a fixed
 * order: write a new file, sync it, rename it, sync the folder.
 */
#include "engine/files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <system_error>
#include <utility>

#include "engine/log.h"

namespace fs = std::filesystem;

namespace {

// Owns the descriptor and closes it on every way out; a negative number means that open failed.
class Descriptor {
 public:
  explicit Descriptor(int number) : number_(number) {}
  Descriptor(const Descriptor&) = delete;
  ~Descriptor() {
    const int error = errno;  // which its owner may still want to tell
    if (number_ >= 0) ::close(number_);
    errno = error;
  }
  operator int() const { return number_; }

 private:
  const int number_;
};

int readInto(std::string& bytes, const fs::path& path) {  // 0 or the error's number
  const Descriptor file(::open(path.c_str(), O_RDONLY | O_CLOEXEC));
  struct stat about {};
  if (file < 0 || ::fstat(file, &about) != 0) return errno;
  // For a file of 5 bytes the buffer takes 6: one read may bring 5, the next brings 0 and so
  // proves the end, and the resize below cuts back to 5.
  bytes.resize(static_cast<std::size_t>(about.st_size) + 1);  // one more, to meet its end
  std::size_t size = 0;
  ssize_t count = 1;
  while (size < bytes.size() && (count = ::read(file, bytes.data() + size, bytes.size() - size)) > 0)
    size += static_cast<std::size_t>(count);
  bytes.resize(size);
  return count < 0 ? errno : 0;
}

// These tell of a failure in errno.
bool writeNew(const fs::path& path, std::string_view bytes) {
  // O_EXCL refuses a file that is already there, which is why replaceFile() removes a leftover
  // first.
  const Descriptor file(::open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600));
  if (file < 0) return false;
  while (!bytes.empty()) {
    // May take only a part of the bytes; the loop then offers the rest.
    const ssize_t count = ::write(file, bytes.data(), bytes.size());
    if (count < 0) return false;
    bytes.remove_prefix(static_cast<std::size_t>(count));
  }
  // The bytes must reach the disk before the rename, or a power cut could leave the final name on
  // an incomplete file.
  return ::fsync(file) == 0;
}

}  // namespace

Files::Files(fs::path writable) : writable_(std::move(writable)) {}

void Files::addSearchPath(fs::path folder) {
  // A folder already listed keeps its place, whereas insertSearchPath() moves it to the front.
  if (std::find(paths_.begin(), paths_.end(), folder) == paths_.end()) paths_.push_back(std::move(folder));
}

void Files::insertSearchPath(fs::path folder) {
  std::erase(paths_, folder);
  paths_.insert(paths_.begin(), std::move(folder));
}

std::vector<fs::path> Files::findAll(std::string_view name) const {
  std::vector<fs::path> found;
  std::error_code error;
  for (const auto& folder : paths_) {
    fs::path path = folder / name;
    if (fs::is_regular_file(path, error)) found.push_back(std::move(path));
  }
  return found;
}

std::optional<fs::path> Files::find(std::string_view name) const {
  std::error_code error;
  for (const auto& folder : paths_) {
    fs::path path = folder / name;
    if (fs::is_regular_file(path, error)) return path;
  }
  return std::nullopt;
}

std::optional<std::string> Files::read(std::string_view name) const {
  const auto path = find(name);
  return path ? readFile(*path) : std::nullopt;
}

std::optional<std::string> readFile(const fs::path& path) {
  std::string bytes;
  return readInto(bytes, path) == 0 ? std::optional(std::move(bytes)) : std::nullopt;
}

std::optional<std::string> readIfThere(const fs::path& path) {
  std::string bytes;
  const int error = readInto(bytes, path);
  if (error == ENOENT) return std::nullopt;
  if (error) throw std::system_error(error, std::generic_category(), "can't read " + path.string());
  return bytes;
}

bool syncFolder(const fs::path& path) {
  // A bare file name has an empty parent path, which stands for the current folder.
  const Descriptor folder(::open(path.empty() ? "." : path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
  return folder >= 0 && (::fsync(folder) == 0 || errno == EINVAL);  // some file systems know no such thing
}

bool replaceFile(const fs::path& path, std::string_view bytes, bool logs) {
  fs::path fresh = path;
  fresh += ".new";
  ::unlink(fresh.c_str());  // left by a power cut, perhaps with other rights
  // The chain stops at the first failure, so errno tells of that step. If only the folder sync
  // fails, the result is false although the new file is already in place.
  const bool good =
      writeNew(fresh, bytes) && ::rename(fresh.c_str(), path.c_str()) == 0 && syncFolder(path.parent_path());
  if (good) return true;
  // Logged before the unlink, which could overwrite errno.
  if (logs) logLine("can't write " + path.string() + ": " + std::generic_category().message(errno));
  ::unlink(fresh.c_str());
  return false;
}

fs::path programFolder() {
  std::error_code error;
  const fs::path program = fs::read_symlink("/proc/self/exe", error);
  return error ? fs::current_path() : program.parent_path();
}

std::vector<fs::path> resourceFolders() {
  std::vector<fs::path> found;
  std::error_code error;
  for (fs::path folder = programFolder(); !folder.empty(); folder = folder.parent_path()) {
    // Added before the test for the end, so the project's own folder is included. Nearer folders
    // come first.
    if (fs::is_directory(folder / "resource", error)) found.push_back(folder);
    // The root is its own parent, so the climb would never end without the first test.
    if (folder == folder.root_path() || fs::exists(folder / "resource/conf.json", error)) break;
  }
  return found;
}
