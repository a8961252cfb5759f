#pragma once

#include <compare>
#include <map>
#include <optional>

#include "config/fortress.h"
#include "data/fortress.h"

namespace pb {
class Building;
}

// The grid of a fortress and its placement rules. The editor and the server both follow them.
namespace fortress {

inline constexpr int gridWidthNum = 15;  // rows of a screen
inline constexpr int LEFT_EDGE = 1;      // the first row
inline constexpr int kGroundColumn = 3, kTopColumn = 9;

constexpr int screenOf(int row) { return (row + gridWidthNum - 1) / gridWidthNum; }
constexpr int lastRow(int screen) { return screen * gridWidthNum; }
constexpr int firstRow(int screen) { return lastRow(screen - 1) + 1; }
int screensOf(int castleLevel);  // building screens; the guard's screen follows them

// One placed building, as the server numbers them.
enum class Uid : int {};

// One of the ID_ constants; `->` leads to its row.
struct Kind {
  int id = ID_SPIDER;

  Kind() = default;
  constexpr explicit Kind(int id) : id(id) {}

  bool exists() const { return data::defense().find(id) != nullptr; }
  const data::DefenseRow* operator->() const;  // throws unless it exists
  data::GridSize size() const { return (*this)->occupy_space; }
  int maxLevel() const { return static_cast<int>((*this)->child.size()); }
  const data::DefenseLevel& at(int level) const;  // the nearest level that it has
  int allowance(int castleLevel) const;           // the most in a whole fortress

  bool operator==(int other) const { return id == other; }
  bool operator==(const Kind&) const = default;
  auto operator<=>(const Kind&) const = default;
};

// `row` runs to the right over all screens, `column` upwards. Both count from 1.
struct Cell {
  int row = 0, column = 0;

  int screen() const { return screenOf(row); }
  friend bool operator==(Cell, Cell) = default;
};

struct Building {
  Uid uid = {};
  Kind kind;
  int level = 0;   // 0 until its construction has ended
  Cell cell;       // the lower left one of its footprint
  int remain = 0;  // seconds of the construction or upgrade that runs

  bool isBuilt() const { return level > 0; }
  bool isWorking() const { return remain > 0; }
  bool isStorable() const { return isBuilt() && !isWorking() && kind != ID_BOX; }
  bool covers(Cell other) const;
  const data::DefenseLevel& next() const { return kind.at(level + 1); }

  friend bool operator==(const Building&, const Building&) = default;
};

// On the wire `monster_id` is the uid and `id` the kind.
Building fromWire(const pb::Building& entry);
pb::Building toWire(const Building& building);

enum class Move { allowed, samePlace, invalidPlace, screenIsFull, carriesLoad };

// The buildings of one fortress.
class Grid {
 public:
  explicit Grid(int screens = 1) : screens_(screens) {}

  int screens() const { return screens_; }
  const std::map<Uid, Building>& buildings() const { return buildings_; }
  const Building* find(Uid uid) const;  // null when there is none
  Building* find(Uid uid);
  const Building* at(Cell cell) const;
  int count(Kind kind) const;
  int count(Kind kind, int screen) const;
  bool hasRoomFor(Kind kind, int screen) const { return count(kind, screen) < kind->screen_num; }

  // False, and nothing changes, for an unknown kind or cells that are taken or off the grid. It may lack
  // support: what stood on a brick that was taken away stays in the air.
  bool add(const Building& building);
  void remove(Uid uid) { buildings_.erase(uid); }

  // Whether a building may stand there: on one screen, on free cells, and on the ground or on bricks unless
  // it floats. The cells of `lifted` count as free.
  bool getPlaceState(Kind kind, Cell cell, std::optional<Uid> lifted = {}) const;
  std::optional<Cell> firstFreeCell(Kind kind, int screen) const;  // from the left, the lowest first
  bool isLocked(const Building& building) const;                   // a brick under something that needs it
  Move checkMove(const Building& building, Cell target) const;

  // Where a building of `screen` snaps to when it is dragged to `wanted`.
  Cell clampDrag(Kind kind, int screen, Cell wanted) const;

 private:
  bool fits(Kind kind, Cell cell, std::optional<Uid> lifted) const;
  bool isSupported(Kind kind, Cell cell) const;

  int screens_;
  std::map<Uid, Building> buildings_;
};

}  // namespace fortress
