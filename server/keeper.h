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
class Keeper {
 public:
  explicit Keeper(std::filesystem::path file);  // loads it, if it is there; throws what keeps it from that
  ~Keeper();

  void noteTrade();  // for a trade that neither calls pay() nor gives goods

  // While this is true, nothing may be sent at once: give it to afterWriting().
  bool hasUnwrittenTrade() const { return hasTrade_; }
  void afterWriting(std::function<void()> send) { waiting_.push_back(std::move(send)); }

 private:
  void load();
  void writeTrade();
  void writeRegularly();
  bool write();

  std::filesystem::path file_;
  FileLock lock_;
  std::string written_;
  bool hasTrade_ = false;
  std::vector<std::function<void()>> waiting_;
  asio::steady_timer retry_{*io};  // the disk becomes free in real time, whatever clock the players have
};

inline constexpr The<Keeper> keeper;  // there is none when nothing is kept
