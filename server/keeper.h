#pragma once

#include <asio.hpp>
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/filelock.h"
#include "engine/the.h"
#include "link.h"

// Keeps accounts and players in a file, which no other server can use meanwhile. Whatever is bought is on the
// disk before anybody hears of it, however long that takes; other changes are written every few seconds.
// After a write that has failed, nobody hears of anything until one succeeds.
class Keeper {
 public:
  // Loads the file, if it is there; throws what keeps it from that. `onLost` is called when the folder has
  // been deleted or moved while this server ran: from then on it writes nothing, so it should end.
  explicit Keeper(std::filesystem::path file, std::function<void()> onLost = nullptr);

  // Nothing more is sent until the file has been written. For a trade that neither calls pay() nor gives
  // goods.
  void writeFirst();
  void finish();  // the last write; throws when that fails

  // While this is true, nothing may be sent at once: give it to afterWriting().
  bool isBehind() const { return isBehind_; }
  void afterWriting(std::function<void()> send) { waiting_.push_back(std::move(send)); }

 private:
  void load();
  void catchUp();
  void writeRegularly();
  bool write();

  std::filesystem::path file_;
  FileLock lock_;
  std::function<void()> onLost_;
  std::string written_;
  bool isBehind_ = false;
  bool hasFailed_ = false;  // the last write; the log says why only once
  std::vector<std::function<void()>> waiting_;
  asio::steady_timer retry_{*io};  // the disk becomes free in real time, whatever clock the players have
};

inline constexpr The<Keeper> keeper;  // there is none when nothing is kept
