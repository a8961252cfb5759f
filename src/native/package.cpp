/*
 * Unpacks zip and tar archives, the latter also gzipped, and computes digests of files. unpack()
 * takes one entry after the other and checks its name, kind and stated size before it writes
 * anything for it; extract() then counts the bytes that really come. The space left is shared by
 * the whole archive. Contents reach the disk file by file, the folders that name them at the very
 * end.
 */
#include "native/package.h"

#include <archive.h>
#include <archive_entry.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <array>
#include <cerrno>
#include <clocale>
#include <cstdio>
#include <fstream>
#include <memory>

#include "engine/files.h"

namespace fs = std::filesystem;

namespace {

constexpr int kMostFiles = 50'000;

bool staysInside(const fs::path& name) {
  if (name.empty() || name.is_absolute()) return false;
  for (const auto& part : name) {
    // Whole parts are compared: "a..b" passes, while "a/../b" is refused although it would end up
    // inside.
    if (part == "..") return false;
  }
  return true;
}

// What a failure to make a file or folder tells: the package has names that no disk takes, or the disk takes
// no more.
Unpacked reasonOf(int error) {
  // These errors come from the name itself. Whatever else goes wrong, not just a full disk, is
  // told as noRoom.
  const bool byName = error == ENOTDIR || error == EISDIR || error == ENAMETOOLONG || error == EINVAL;
  return byName ? Unpacked::bad : Unpacked::noRoom;
}

Unpacked makeFolder(const fs::path& path) {
  std::error_code error;
  fs::create_directories(path, error);
  return error ? reasonOf(error.value()) : Unpacked::whole;
}

// Writes the archive's present entry and takes its size from `room`.
Unpacked extract(archive* in, const fs::path& path, std::int64_t& room, const std::atomic<bool>& stop) {
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> out(std::fopen(path.c_str(), "wb"), std::fclose);
  if (!out) return reasonOf(errno);
  std::array<char, 1 << 16> chunk;
  la_ssize_t size = 0;
  while ((size = archive_read_data(in, chunk.data(), chunk.size())) > 0) {
    // With 100,000 bytes left, a first chunk of 65,536 leaves 34,464; a second full one brings it
    // to -31,072 and is refused before it is written.
    room -= size;
    if (stop) return Unpacked::stopped;
    if (room < 0) return Unpacked::bad;
    if (std::fwrite(chunk.data(), static_cast<std::size_t>(size), 1, out.get()) != 1) return Unpacked::noRoom;
  }
  if (size < 0) return Unpacked::bad;
  // The order matters: fflush() passes the buffer to the system, and only then can fsync() bring
  // it to the disk. The fclose() that follows has its result ignored.
  const bool kept = std::fflush(out.get()) == 0 && ::fsync(::fileno(out.get())) == 0;
  return kept ? Unpacked::whole : Unpacked::noRoom;
}

// The library turns names into the characters of the thread's locale, and fails on those that it lacks.
class NamesInUtf8 {
 public:
  NamesInUtf8() = default;
  NamesInUtf8(const NamesInUtf8&) = delete;
  // The thread goes back to its earlier locale first, because one in use must not be freed.
  ~NamesInUtf8() {
    ::uselocale(earlier_);
    if (utf8_) ::freelocale(utf8_);
  }

 private:
  // Members are initialized in this order, and the next one needs this. If the locale can't be
  // made, uselocale() gets null and changes nothing.
  locale_t utf8_ = ::newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  locale_t earlier_ = ::uselocale(utf8_);
};

}  // namespace

bool syncFolders(const fs::path& folder) {
  std::error_code error;
  bool good = syncFolder(folder);
  for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end;
       entry.increment(error)) {
    // The call stands before `&& good` so that a failure doesn't keep the remaining folders from
    // being synced.
    if (entry->is_directory(error)) good = syncFolder(entry->path()) && good;
  }
  return good && !error;
}

Unpacked unpack(const fs::path& file, const fs::path& folder, std::int64_t mostBytes,
                const std::atomic<bool>& stop) {
  const NamesInUtf8 names;
  const std::unique_ptr<archive, int (*)(archive*)> in(archive_read_new(), archive_read_free);
  archive_read_support_format_zip(in.get());
  archive_read_support_format_tar(in.get());
  archive_read_support_filter_gzip(in.get());
  if (archive_read_open_filename(in.get(), file.c_str(), 1 << 16) != ARCHIVE_OK) return Unpacked::bad;

  std::int64_t room = mostBytes;
  Unpacked result = makeFolder(folder);
  for (int count = 0; result == Unpacked::whole; ++count) {
    archive_entry* entry = nullptr;
    const int found = archive_read_next_header(in.get(), &entry);
    if (stop) return Unpacked::stopped;
    // An archive without entries is bad. One with exactly kMostFiles entries, folders included,
    // still ends here, as its end is found before the limit is tested.
    if (found == ARCHIVE_EOF && count > 0) return syncFolders(folder) ? Unpacked::whole : Unpacked::noRoom;
    if (found != ARCHIVE_OK || count == kMostFiles) return Unpacked::bad;

    const char* utf8 = archive_entry_pathname_utf8(entry);
    const char* name = utf8 ? utf8 : archive_entry_pathname(entry);
    // A hard link can look like a regular file, so the test of the file type below would not catch
    // it.
    if (!name || !staysInside(name) || archive_entry_hardlink(entry)) return Unpacked::bad;
    if (archive_entry_size(entry) > room) return Unpacked::bad;  // before it fills the disk; it may also lie
    const fs::path path = folder / name;
    if (archive_entry_filetype(entry) == AE_IFDIR) {
      result = makeFolder(path);
      continue;
    }
    if (archive_entry_filetype(entry) != AE_IFREG) return Unpacked::bad;

    // An archive need not list a folder before the files in it.
    result = makeFolder(path.parent_path());
    if (result == Unpacked::whole) result = extract(in.get(), path, room, stop);
  }
  return result;
}

std::string md5Of(const fs::path& file, const std::atomic<bool>& stop) {
  std::ifstream in(file, std::ios::binary);
  const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> digest(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  if (!in || !EVP_DigestInit_ex(digest.get(), EVP_md5(), nullptr)) return "";
  std::array<char, 1 << 16> chunk;
  // The last read usually comes up short and fails, yet its bytes count: a file of 100,000 bytes
  // gives 65,536, then 34,464 with a failure, then 0, which ends the loop.
  while (!stop && (in.read(chunk.data(), chunk.size()) || in.gcount() > 0)) {
    EVP_DigestUpdate(digest.get(), chunk.data(), static_cast<std::size_t>(in.gcount()));
  }
  std::array<unsigned char, EVP_MAX_MD_SIZE> bytes;
  unsigned size = 0;
  EVP_DigestFinal_ex(digest.get(), bytes.data(), &size);
  return toHex({reinterpret_cast<const char*>(bytes.data()), size});
}

std::string toHex(std::string_view bytes) {
  std::string text;
  for (const char c : bytes) {
    // A char may be signed; as an unsigned byte, 175 gives the indices 10 and 15, hence "af".
    const auto byte = static_cast<unsigned char>(c);
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 15];
  }
  return text;
}
