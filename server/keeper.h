#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/the.h"

// Keeps accounts and players in a file. Whatever is bought is on the disk before anybody hears of it;
// other changes are written every few seconds.
class Keeper {
 public:
  explicit Keeper(std::filesystem::path file);  // loads it, if it is there
  ~Keeper();

  void noteTrade();  // for a trade that neither calls pay() nor gives goods

  // While this is true, nothing may leave the server: it waits in afterWriting().
  bool hasUnwrittenTrade() const { return hasTrade_; }
  void afterWriting(std::function<void()> send) { waiting_.push_back(std::move(send)); }

 private:
  void writeRegularly();
  void write();

  std::filesystem::path file_;
  std::string written_;
  bool hasTrade_ = false;
  std::vector<std::function<void()>> waiting_;
};

inline constexpr The<Keeper> keeper;  // there is none when nothing is kept
