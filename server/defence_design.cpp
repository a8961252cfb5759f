// Fortresses for the players that the server makes up.
#include <algorithm>
#include <vector>

#include "defence.h"
#include "engine/random.h"

using fortress::Cell;
using fortress::Grid;
using fortress::Kind;

namespace {

// Bricks that stand together, as steps from the cell on the ground where they begin.
const std::vector<std::vector<Cell>>& formations() {
  static const std::vector<std::vector<Cell>> all{
      {{0, 0}, {2, 0}},                          // a low wall
      {{0, 0}, {2, 0}, {2, 2}},                  // stairs
      {{0, 0}, {0, 2}, {2, 2}},                  // a balcony
      {{0, 0}, {4, 0}, {4, 2}},                  // two towers
      {{0, 0}, {0, 2}, {2, 2}, {4, 2}},          // a roof
      {{0, 0}, {0, 2}, {2, 2}, {4, 2}, {4, 0}},  // a gate
  };
  return all;
}

// Where on its screen a kind likes to stand. Rows count from the screen's first.
struct Habit {
  int kind;
  int firstRow, lastRow;
  int lowest, highest;  // columns; it takes the highest that it can get
};

// The large ones come first, while there is room.
constexpr Habit kHabits[] = {
    {ID_ARROW, 3, 13, 3, 7},       {ID_GOBLIN, 3, 14, 3, 7},       {ID_SPIDER, 1, 14, 3, 3},
    {ID_DRAGON, 4, 14, 3, 7},      {ID_STAB, 1, 11, 3, 3},         {ID_MAGIC_EYE, 3, 14, 3, 7},
    {ID_BATHOLE, 3, 14, 3, 7},     {ID_BOOM_TRAP, 1, 15, 3, 3},    {ID_FREEZEN_TRAP, 1, 15, 3, 5},
    {ID_SPRING_TRAP, 1, 15, 3, 3}, {ID_BOOM_BALLOON, 2, 14, 5, 6}, {ID_FOLLOW_BALLOON, 2, 14, 6, 8},
};

class Designer {
 public:
  Designer(int castle, std::uint64_t seed) : castle_(castle), random_(seed) {}

  Grid design() {
    for (int screen = 1; screen <= grid_.screens(); ++screen) {
      placeOne({ID_BOX, 12, 14, 3, 3}, screen);
      placeBricks(screen);
    }
    for (const Habit& habit : kHabits) placeAll(habit);
    return grid_;
  }

 private:
  bool mayAdd(Kind kind, int screen) const {
    return grid_.count(kind) < kind.allowance(castle_) && grid_.hasRoomFor(kind, screen);
  }

  // The highest that the castle allows, or the one below. In the largest castles the buildings grow
  // faster than heroes do, so there they are those of a smaller one.
  int drawLevel(Kind kind) {
    constexpr int kAllowing[] = {1, 1, 2, 3, 4, 5, 6, 6, 6, 7, 7};
    const int allowing = kAllowing[std::clamp<int>(castle_, 0, std::size(kAllowing) - 1)];
    int top = 1;
    while (top < std::min(kind.maxLevel(), allowing) && kind.at(top + 1).town_level <= allowing) ++top;
    return random_(std::max(1, top - 1), top);
  }

  void add(Kind kind, Cell cell, int level) {
    grid_.add({.uid = fortress::Uid{++lastUid_}, .kind = kind, .level = level, .cell = cell});
  }

  void placeBricks(int screen) {
    const Kind brick(ID_BRICK);
    const int start = fortress::firstRow(screen) + random_(3, 5);
    const int level = drawLevel(brick);
    for (const Cell step : random_.pick(formations())) {
      const Cell cell{start + step.row, fortress::kGroundColumn + step.column};
      if (mayAdd(brick, screen) && grid_.getPlaceState(brick, cell)) add(brick, cell, level);
    }
  }

  // Goes round the screens, and now and then leaves a building out. Most traps are missing: raiders use them
  // up, and each takes its part of any hero's hit points, however strong he is.
  void placeAll(const Habit& habit) {
    const Kind kind(habit.kind);
    const int allowed = kind.allowance(castle_), percent = kind->disvisible ? 33 : 80;
    const int first = random_(grid_.screens());
    for (int i = 0; i < allowed; ++i) {
      if (i == 0 || random_(100) <= percent) placeOne(habit, (first + i) % grid_.screens() + 1);
    }
  }

  void placeOne(const Habit& habit, int screen) {
    const Kind kind(habit.kind);
    if (!mayAdd(kind, screen)) return;
    std::vector<Cell> cells;
    for (int column = habit.highest; column >= habit.lowest && cells.empty(); --column) {
      for (int row = habit.firstRow; row <= habit.lastRow; ++row) {
        const Cell cell{fortress::lastRow(screen - 1) + row, column};
        if (grid_.getPlaceState(kind, cell)) cells.push_back(cell);
      }
    }
    if (cells.empty()) return;
    const Cell cell = random_.pick(cells);
    add(kind, cell, drawLevel(kind));
  }

  const int castle_;
  Random random_;
  Grid grid_{fortress::screensOf(castle_)};
  int lastUid_ = 0;
};

}  // namespace

Grid designFortress(int castleLevel, std::uint64_t seed) { return Designer(castleLevel, seed).design(); }
