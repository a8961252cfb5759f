#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "player.h"

// Whatever is being built or upgraded holds one of the player's action points.
void holdActionPoint(Player& player);  // refuses when none is free
void releaseActionPoint(Player& player);

// What the files of the namespace "manor" need of each other.
namespace manor {

// A client reports the end of a timer when it shows one second, and its clock ticks up to a second early.
inline constexpr int kEarliestFinish = 2;

// Something that takes time and can be cancelled or paid off: an upgrade, a research or a star-up.
class Work {
 public:
  virtual ~Work() = default;

  virtual int remain() const = 0;  // seconds; 0 unless it runs
  virtual void setRemain(int seconds) = 0;
  virtual void start() = 0;  // checks and charges
  virtual void finish() = 0;
  virtual void cancel() = 0;
};

using Works = std::vector<std::unique_ptr<Work>>;

// These give null if the name is not of their kind.
std::unique_ptr<Work> upgradeOrResearch(Player& player, const std::string& name, int sub_id);
std::unique_ptr<Work> starUp(Player& player, const std::string& kind, int id);

void addUpgradesAndResearches(Player& player, Works& works);
void addStarUps(Player& player, Works& works);

// Time passes. The mines come first, since one stands still for as long as it is being upgraded.
void fillMines(Player& player, std::int64_t seconds);
bool runFactory(Player& player, std::int64_t seconds);  // true if a cursed item was made

void serveMines();
void serveFactory();
void serveSpirits();

}  // namespace manor
