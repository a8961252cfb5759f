#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <string>
#include <thread>

#include "engine/the.h"

// Brings resource packages into the patch folder. A package is checked and unpacked aside, and only then
// moved in and recorded; if the program is killed at any moment, its next start completes the package or
// drops it.
class PowerDownload {
 public:
  using Failure = std::function<void(int code)>;
  using Progress = std::function<void(int percent)>;
  using Success = std::function<void()>;
  using Record = std::function<bool(const std::string& key, const std::string& value)>;

  enum Code { noAnswer = 1, wrongDigest, badPackage, noRoom, alreadyBusy };

  // `record` keeps a text in the user defaults, and says whether it could. Finishes what an earlier run left
  // half moved.
  PowerDownload(std::filesystem::path patchFolder, Record record);
  ~PowerDownload();  // stops an unpacking; the next start begins it again

  const std::filesystem::path& patchFolder() const { return patch_; }
  void Reset();  // empties the patch folder

  // Gets a document into the memory, since there are players whose disk is full.
  void downloadFile(const std::string& url, Failure failure, Progress progress,
                    std::function<void(const std::string& document)> success);

  struct Package {
    std::string url;
    std::string md5;      // hexadecimal; a package without one is refused
    std::string version;  // recorded at the end
    std::string key = "current-version-code";
  };
  void update(const Package& package, Failure failure, Progress progress, Success success);

  bool busy() const { return busy_; }
  // Until the package that has been downloaded is unpacked, too; its end is told in the next frame.
  void await();

 private:
  using End = std::function<void(int code)>;  // 0 for success

  void download(const Package& package, Progress progress, End end);
  void install(const Package& package, End end);  // what has been downloaded
  int prepare(const Package& package) const;      // on the worker
  bool moveIn();
  void clearAside() const;

  std::filesystem::path patch_, package_, aside_, note_;
  Record record_;
  bool busy_ = false;
  std::atomic<bool> leaving_ = false;
  std::thread worker_;  // unpacks; tells the main thread through the director
};

inline constexpr The<PowerDownload> powerDownload;
