#include "engine/files.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <utility>

namespace fs = std::filesystem;

Files::Files(fs::path writable) : writable_(std::move(writable)) {}

void Files::addSearchPath(fs::path folder) {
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
  std::ifstream in(path, std::ios::binary | std::ios::ate);
  if (!in) return std::nullopt;
  std::string bytes(static_cast<std::size_t>(std::max<std::streamoff>(in.tellg(), 0)), '\0');
  in.seekg(0);
  if (!in.read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return std::nullopt;
  return bytes;
}

bool replaceFile(const fs::path& path, std::string_view bytes, Readable readable) {
  fs::path fresh = path;
  fresh += ".new";
  ::unlink(fresh.c_str());  // left by a power cut, perhaps with other rights
  const int file =
      ::open(fresh.c_str(), O_WRONLY | O_CREAT | O_EXCL, readable == Readable::byOwner ? 0600 : 0666);
  std::FILE* out = file < 0 ? nullptr : ::fdopen(file, "wb");
  if (!out) return false;
  bool good = std::fwrite(bytes.data(), 1, bytes.size(), out) == bytes.size();
  good = std::fflush(out) == 0 && ::fsync(::fileno(out)) == 0 && good;
  good = std::fclose(out) == 0 && good;
  std::error_code error;
  if (good) fs::rename(fresh, path, error);
  if (!good || error) {
    fs::remove(fresh, error);
    return false;
  }
  // The move lasts only once the folder has reached the disk too.
  if (const int folder = ::open(path.parent_path().c_str(), O_RDONLY | O_DIRECTORY); folder >= 0) {
    ::fsync(folder);
    ::close(folder);
  }
  return true;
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
    if (fs::is_directory(folder / "resource", error)) found.push_back(folder);
    if (folder == folder.root_path()) break;
  }
  return found;
}
