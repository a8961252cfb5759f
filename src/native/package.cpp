#include "native/package.h"

#include <archive.h>
#include <archive_entry.h>
#include <openssl/evp.h>
#include <unistd.h>

#include <array>
#include <clocale>
#include <cstdio>
#include <fstream>
#include <memory>

namespace fs = std::filesystem;

namespace {

constexpr int kMostFiles = 50'000;

bool staysInside(const fs::path& name) {
  if (name.empty() || name.is_absolute()) return false;
  for (const auto& part : name) {
    if (part == "..") return false;
  }
  return true;
}

// Writes the archive's present entry and takes its size from `room`.
bool extract(archive* in, const fs::path& path, std::int64_t& room) {
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> out(std::fopen(path.c_str(), "wb"), std::fclose);
  if (!out) return false;
  std::array<char, 1 << 16> chunk;
  la_ssize_t size = 0;
  while ((size = archive_read_data(in, chunk.data(), chunk.size())) > 0) {
    room -= size;
    if (room < 0 || std::fwrite(chunk.data(), static_cast<std::size_t>(size), 1, out.get()) != 1)
      return false;
  }
  return size == 0 && std::fflush(out.get()) == 0 && ::fsync(::fileno(out.get())) == 0;
}

// The library turns names into the characters of the thread's locale, and fails on those that it lacks.
class NamesInUtf8 {
 public:
  NamesInUtf8() = default;
  NamesInUtf8(const NamesInUtf8&) = delete;
  ~NamesInUtf8() {
    ::uselocale(earlier_);
    if (utf8_) ::freelocale(utf8_);
  }

 private:
  locale_t utf8_ = ::newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  locale_t earlier_ = ::uselocale(utf8_);
};

}  // namespace

bool unpack(const fs::path& file, const fs::path& folder, std::int64_t mostBytes) {
  const NamesInUtf8 names;
  const std::unique_ptr<archive, int (*)(archive*)> in(archive_read_new(), archive_read_free);
  archive_read_support_format_zip(in.get());
  archive_read_support_format_tar(in.get());
  archive_read_support_filter_gzip(in.get());
  if (archive_read_open_filename(in.get(), file.c_str(), 1 << 16) != ARCHIVE_OK) return false;

  std::int64_t room = mostBytes;
  std::error_code error;
  fs::create_directories(folder, error);
  for (int count = 0;; ++count) {
    archive_entry* entry = nullptr;
    const int found = archive_read_next_header(in.get(), &entry);
    if (found == ARCHIVE_EOF) return count > 0;
    if (found != ARCHIVE_OK || count == kMostFiles) return false;

    const char* utf8 = archive_entry_pathname_utf8(entry);
    const char* name = utf8 ? utf8 : archive_entry_pathname(entry);
    if (!name || !staysInside(name) || archive_entry_hardlink(entry)) return false;
    if (archive_entry_size(entry) > room) return false;  // before it fills the disk; it may also lie
    const fs::path path = folder / name;
    if (archive_entry_filetype(entry) == AE_IFDIR) {
      fs::create_directories(path, error);
      continue;
    }
    if (archive_entry_filetype(entry) != AE_IFREG) return false;

    fs::create_directories(path.parent_path(), error);
    if (!extract(in.get(), path, room)) return false;
  }
}

std::string md5Of(const fs::path& file) {
  std::ifstream in(file, std::ios::binary);
  const std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> digest(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  if (!in || !EVP_DigestInit_ex(digest.get(), EVP_md5(), nullptr)) return "";
  std::array<char, 1 << 16> chunk;
  while (in.read(chunk.data(), chunk.size()) || in.gcount() > 0) {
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
    const auto byte = static_cast<unsigned char>(c);
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 15];
  }
  return text;
}
