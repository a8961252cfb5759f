#include "native/updater.h"

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/director.h"
#include "engine/files.h"
#include "native/http.h"
#include "native/package.h"

namespace fs = std::filesystem;

namespace {

fs::path beside(const fs::path& folder, const char* ending) {
  fs::path path = folder;
  return path += ending;
}

bool sameDigest(const std::string& a, const std::string& b) {
  const auto same = [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); };
  return !a.empty() && std::equal(a.begin(), a.end(), b.begin(), b.end(), same);
}

// Nobody may read a folder with damaged rights, not even to remove it.
void makeReadable(const fs::path& folder) {
  const auto open = [](const fs::path& path) {
    std::error_code error;
    fs::permissions(path, fs::perms::owner_all, fs::perm_options::add, error);
  };
  std::error_code error;
  open(folder);
  for (fs::recursive_directory_iterator entry(folder, error), end; !error && entry != end;
       entry.increment(error)) {
    if (fs::is_directory(entry->symlink_status(error))) open(entry->path());
  }
}

// What is in `from` takes the place of what has its name in `to`; two folders are merged. Repeating it after
// an interruption does no harm.
bool moveFiles(const fs::path& from, const fs::path& to) {
  std::error_code error;
  fs::create_directories(to, error);
  for (fs::recursive_directory_iterator entry(from, error), end; !error && entry != end;
       entry.increment(error)) {
    const fs::path place = to / entry->path().lexically_relative(from);
    const bool folder = entry->is_directory(error);
    if (folder != fs::is_directory(place, error)) fs::remove_all(place, error);
    if (folder) {
      fs::create_directory(place, error);
    } else {
      fs::rename(entry->path(), place, error);
    }
    if (error) return false;
  }
  return !error && syncFolders(to);
}

}  // namespace

// An update passes through three files beside the patch folder: the package itself, the folder into which it
// is unpacked, and a note of what to record, which appears when that folder is whole. From then on the update
// counts as done, whatever happens to the program.
PowerDownload::PowerDownload(fs::path patchFolder, Record record)
    : patch_(std::move(patchFolder)),
      package_(beside(patch_, ".package")),
      aside_(beside(patch_, ".new")),
      note_(beside(patch_, ".ready")),
      record_(std::move(record)) {
  std::error_code error;
  const bool wasUnpacking = fs::exists(aside_, error);
  moveIn();
  if (!wasUnpacking) fs::remove(package_, error);
}

PowerDownload::~PowerDownload() {
  leaving_ = true;
  await();
}

void PowerDownload::await() {
  if (worker_.joinable()) worker_.join();
}

void PowerDownload::Reset() {
  std::error_code error;
  fs::remove(note_, error);  // nothing that waited to be moved in counts any more
  for (const auto& entry : fs::directory_iterator(patch_, error)) fs::remove_all(entry.path(), error);
}

void PowerDownload::clearAside() const {
  std::error_code error;
  makeReadable(aside_);
  fs::remove_all(aside_, error);
}

bool PowerDownload::moveIn() {
  std::error_code error;
  if (const auto note = readFile(note_)) {
    makeReadable(aside_);
    if (!moveFiles(aside_, patch_)) return false;  // the next start tries again
    const std::size_t cut = note->find('\n');
    if (!record_(note->substr(0, cut), note->substr(cut + 1))) return false;
    fs::remove(note_, error);
    fs::remove(package_, error);
  }
  clearAside();
  return true;
}

static constexpr std::size_t kMostPackageBytes = 512 << 20, kMostUnpackedBytes = 512 << 20;

void PowerDownload::downloadFile(const std::string& url, Failure failure, Progress progress,
                                 std::function<void(const std::string&)> success) {
  constexpr double kSeconds = 10;  // for all of it: the player sees nothing but a picture
  const auto end = [success = std::move(success), failure = std::move(failure)](int status,
                                                                                const std::string& body) {
    if (status == 200) {
      success(body);
    } else {
      failure(noAnswer);
    }
  };
  http->httpGet(url, end, kSeconds, std::move(progress));
}

void PowerDownload::update(const Package& package, Failure failure, Progress progress, Success success) {
  if (busy_) return failure(alreadyBusy);
  busy_ = true;
  const auto end = [this, success = std::move(success), failure = std::move(failure)](int code) {
    busy_ = false;
    if (code == 0) {
      success();
    } else {
      failure(code);
    }
  };
  // One that was being unpacked when the program ended is still there.
  std::error_code error;
  if (!fs::exists(package_, error)) return download(package, std::move(progress), end);
  install(package, [this, package, progress = std::move(progress), end](int code) {
    if (code == wrongDigest) {
      download(package, progress, end);
    } else {
      end(code);
    }
  });
}

void PowerDownload::download(const Package& package, Progress progress, End end) {
  const auto arrived = [this, package, end = std::move(end)](int status) {
    if (status == 200) return install(package, end);
    std::error_code error;
    fs::remove(package_, error);
    end(status == Http::kNoRoom ? noRoom : noAnswer);
  };
  http->download(package.url, package_, kMostPackageBytes, std::move(progress), arrived);
}

// A large package takes seconds, and the bar must go on moving.
void PowerDownload::install(const Package& package, End end) {
  await();
  worker_ = std::thread([this, package, end = std::move(end)] {
    const int code = prepare(package);
    director->post([this, code, end] {
      const bool moved = moveIn();
      std::error_code error;
      fs::remove(package_, error);
      end(code == 0 && !moved ? noRoom : code);
    });
  });
}

int PowerDownload::prepare(const Package& package) const {
  if (!sameDigest(package.md5, md5Of(package_, leaving_))) return wrongDigest;
  std::error_code error;
  fs::remove(note_, error);  // left by an update that could not be moved in, whose files are deleted next
  fs::remove_all(aside_, error);
  const Unpacked unpacked = unpack(package_, aside_, kMostUnpackedBytes, leaving_);
  if (unpacked != Unpacked::whole) return unpacked == Unpacked::noRoom ? noRoom : badPackage;
  return replaceFile(note_, package.key + "\n" + package.version) ? 0 : noRoom;
}
