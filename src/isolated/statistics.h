#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/the.h"

// Tells the data center how far players get. Its answers don't matter, and without its address nothing is
// sent.
class Statistics {
 public:
  void setDevice(std::string code) { device_ = std::move(code); }
  const std::string& getDevice() const { return device_; }

  enum Kind { boot = 1, login = 3, heroCreation = 4 };
  void sendStatistice(int kind) const;

  // A step of the first battle, from 2, the opening picture, to 13, the dead boss.
  void SendFirstFight(int step) const;

  // Who plays that battle; the models answer once they exist.
  struct Player {
    std::int64_t serverid = 0;
    std::string account;
    int platform = 0;
    std::string rolename;
    std::int64_t roleid = 0;
  };
  std::function<Player()> player;

 private:
  std::string device_ = "test";
};

inline constexpr The<Statistics> statistics;
