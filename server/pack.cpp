/*
 * Builds gzipped tar packages in memory with libarchive, and takes MD5 digests. The library hands
 * its output to a callback that appends it to a string. An ordinary package is complete once the
 * archive has been closed; one of zeros is put together from a separately compressed tar header
 * and repeated compressed blocks, so its content never passes through the tar writer.
 */
#include "pack.h"

#include <archive.h>
#include <archive_entry.h>
#include <openssl/evp.h>

#include <array>
#include <stdexcept>

#include "native/package.h"

namespace {

// An archive on its way into a string.
class Packer {
 public:
  Packer(int format, int filter) {
    archive_write_set_format(archive_, format);
    archive_write_add_filter(archive_, filter);
    // Zero turns off the gathering of output into blocks. packZeros() relies on it, since it reads
    // the header from soFar() without closing the archive.
    archive_write_set_bytes_per_block(archive_, 0);
    archive_write_open(archive_, this, nullptr, append, nullptr);
  }
  Packer(const Packer&) = delete;
  ~Packer() {
    givenUp_ = true;  // else it would first fill up an entry that was not finished
    archive_write_free(archive_);
  }

  void begin(const PackedFile& file, std::int64_t size) {
    archive_entry* const entry = archive_entry_new();
    archive_entry_set_pathname(entry, file.name.c_str());
    archive_entry_set_filetype(entry, file.linkTo.empty() ? AE_IFREG : AE_IFLNK);
    if (!file.linkTo.empty()) archive_entry_set_symlink(entry, file.linkTo.c_str());
    archive_entry_set_perm(entry, 0644);
    // A tar header states the size before the content, so it must be known here.
    archive_entry_set_size(entry, size);
    const int result = archive_write_header(archive_, entry);
    archive_entry_free(entry);
    // Codes get lower as they get worse, so a mere warning passes. The text belongs to the archive
    // and is copied into the exception.
    if (result < ARCHIVE_WARN) throw std::runtime_error(archive_error_string(archive_));
  }
  void add(const PackedFile& file) {
    begin(file, static_cast<std::int64_t>(file.content.size()));
    archive_write_data(archive_, file.content.data(), file.content.size());
  }

  std::string end() {
    // Closing writes what the format and the filter still hold back; before that bytes_ isn't a
    // whole archive.
    archive_write_close(archive_);
    return bytes_;
  }
  const std::string& soFar() const { return bytes_; }

 private:
  static la_ssize_t append(archive*, void* self, const void* data, std::size_t size) {
    auto& packer = *static_cast<Packer*>(self);
    // Freeing an archive closes it first, which could write again; the failure stops that.
    if (packer.givenUp_) return -1;
    packer.bytes_.append(static_cast<const char*>(data), size);
    return static_cast<la_ssize_t>(size);
  }

  std::string bytes_;
  bool givenUp_ = false;
  archive* archive_ = archive_write_new();
};

std::string gzip(std::string bytes) {
  // The raw format adds no header of its own, so the result is just these bytes, compressed.
  Packer packer(ARCHIVE_FORMAT_RAW, ARCHIVE_FILTER_GZIP);
  packer.add({"", std::move(bytes)});
  return packer.end();
}

}  // namespace

std::string pack(const std::vector<PackedFile>& items) {
  Packer packer(ARCHIVE_FORMAT_TAR_PAX_INTERCHANGE, ARCHIVE_FILTER_GZIP);
  for (const auto& item : items) packer.add(item);
  return packer.end();
}

std::string packZeros(const std::string& name, std::int64_t count) {
  constexpr std::int64_t kBlock = 1 << 20;
  Packer header(ARCHIVE_FORMAT_TAR_PAX_INTERCHANGE, ARCHIVE_FILTER_NONE);
  header.begin({name}, count);
  // A gzip file may consist of many parts, so the same compressed block of zeros is written again and again.
  std::string bytes = gzip(header.soFar());
  const std::string zeros = gzip(std::string(kBlock, '\0'));
  // Rounds up to whole blocks: a count of 1.5 MiB appends two, and the size in the header tells
  // where the file ends.
  for (; count > 0; count -= kBlock) bytes += zeros;
  return bytes;
}

std::string md5(const std::string& bytes) {
  std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
  unsigned size = 0;
  EVP_Digest(bytes.data(), bytes.size(), digest.data(), &size, EVP_md5(), nullptr);
  // The array has room for the longest digest; size says how much of it was filled, 16 bytes for
  // MD5.
  return toHex({reinterpret_cast<const char*>(digest.data()), size});
}
