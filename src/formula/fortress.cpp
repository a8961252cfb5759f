/*
 * Decides where buildings may stand in a fortress and turns them into wire messages and back. A
 * Grid holds them in one map by Uid and keeps no table of cells, so lookups by cell, counts and
 * overlap tests walk that map. add tests only bounds and overlap, while getPlaceState also asks
 * for support; checkMove builds on it, judges a move and changes nothing. The size of a kind comes
 * through Kind::operator->, which throws for an unknown id, so an unchecked kind has to pass
 * exists() first.
 */
#include "formula/fortress.h"

#include <algorithm>

#include "common.pb.h"
#include "zarn/error.h"
#include "zarn/format.h"

namespace fortress {

// A castle level outside the table takes the nearest end of it, and a gap inside gives 1. The
// table needs at least one row, with the lowest id first and the highest last.
int screensOf(int castleLevel) {
  const auto& rows = data::defense_screen().rows();
  const auto* row = data::defense_screen().find(std::clamp(castleLevel, rows.front().id, rows.back().id));
  return row ? row->screen_num : 1;
}

const data::DefenseRow* Kind::operator->() const {
  if (const auto* row = data::defense().find(id)) return row;
  throw zarn::Error(zarn::format("id %s not found in buildingvo", id));
}

const data::DefenseLevel& Kind::at(int level) const { return data::defense_level(*operator->(), level); }

// Castle level 3 reads num[2]. Unlike screensOf, a level past the end of the list is not clamped:
// it allows 0.
int Kind::allowance(int castleLevel) const {
  const auto* row = data::defense_unlock().find(id);
  return row && castleLevel >= 1 && castleLevel <= std::ssize(row->num) ? row->num[castleLevel - 1] : 0;
}

// Width runs along the rows and height along the columns, both ends exclusive: a width of 2 at row
// 4 covers rows 4 and 5.
bool Building::covers(Cell other) const {
  const auto [width, height] = kind.size();
  return other.row >= cell.row && other.row < cell.row + width && other.column >= cell.column &&
         other.column < cell.column + height;
}

// Negative levels and times become 0, but kind and cell pass unchecked; Grid::add is what refuses
// bad ones.
Building fromWire(const pb::Building& entry) {
  return {.uid = Uid{entry.monster_id()},
          .kind = Kind(entry.id()),
          .level = std::max(0, entry.level()),
          .cell = {entry.row(), entry.column()},
          .remain = std::max(0, entry.remain())};
}

pb::Building toWire(const Building& building) {
  pb::Building entry;
  entry.set_monster_id(static_cast<int>(building.uid));
  entry.set_id(building.kind.id);
  entry.set_level(building.level);
  entry.set_row(building.cell.row);
  entry.set_column(building.cell.column);
  entry.set_remain(building.remain);
  return entry;
}

const Building* Grid::find(Uid uid) const {
  const auto found = buildings_.find(uid);
  return found == buildings_.end() ? nullptr : &found->second;
}

// Changes through this pointer bypass the placement rules. The uid inside must stay equal to its
// map key, because fits compares the one and find looks up the other.
Building* Grid::find(Uid uid) {
  const auto found = buildings_.find(uid);
  return found == buildings_.end() ? nullptr : &found->second;
}

const Building* Grid::at(Cell cell) const {
  for (const auto& [uid, building] : buildings_) {
    if (building.covers(cell)) return &building;
  }
  return nullptr;
}

int Grid::count(Kind kind) const {
  return static_cast<int>(
      std::ranges::count_if(buildings_, [&](const auto& entry) { return entry.second.kind == kind; }));
}

// The lower left cell decides the screen, which is enough because fits keeps a footprint on one
// screen.
int Grid::count(Kind kind, int screen) const {
  return static_cast<int>(std::ranges::count_if(buildings_, [&](const auto& entry) {
    return entry.second.kind == kind && entry.second.cell.screen() == screen;
  }));
}

// exists() has to come first, since fits asks for the size and that throws for an unknown kind.
// emplace never overwrites, so a uid that is already present also gives false.
bool Grid::add(const Building& building) {
  return building.kind.exists() && fits(building.kind, building.cell, {}) &&
         buildings_.emplace(building.uid, building).second;
}

bool Grid::fits(Kind kind, Cell cell, std::optional<Uid> lifted) const {
  const data::GridSize size = kind.size();
  if (cell.row < LEFT_EDGE || cell.row > lastRow(screens_)) return false;
  // A height of 2 may start no higher than column 8, so that its top is in column 9.
  if (cell.column < kGroundColumn || cell.column > kTopColumn - size.height + 1) return false;
  // A width of 3 at row 14 would end in row 16, on the next screen, and is refused. This also
  // stops a footprint from running past the last row of the grid.
  if (screenOf(cell.row + size.width - 1) != cell.screen()) return false;
  return std::ranges::none_of(buildings_, [&](const auto& entry) {
    const Building& other = entry.second;
    // The lower left corner of the area that both footprints would share. They overlap exactly
    // when this corner lies inside both. An empty `lifted` equals no uid, so then no building is
    // skipped.
    const Cell corner{std::max(cell.row, other.cell.row), std::max(cell.column, other.cell.column)};
    return corner.row < cell.row + size.width && corner.column < cell.column + size.height &&
           other.uid != lifted && other.covers(corner);
  });
}

bool Grid::isSupported(Kind kind, Cell cell) const {
  if (kind->floats || cell.column == kGroundColumn) return true;
  if (kind == ID_STAB) return false;  // it is set into the ground
  // Each cell of the bottom edge needs a brick right below it; one gap is enough to fail.
  for (int row = cell.row; row < cell.row + kind.size().width; ++row) {
    const Building* below = at({row, cell.column - 1});
    if (!below || below->kind != ID_BRICK) return false;
  }
  return true;
}

bool Grid::getPlaceState(Kind kind, Cell cell, std::optional<Uid> lifted) const {
  return fits(kind, cell, lifted) && isSupported(kind, cell);
}

// Looks at placement alone. Whether the screen may take another one of the kind is for hasRoomFor
// to say.
std::optional<Cell> Grid::firstFreeCell(Kind kind, int screen) const {
  for (int row = firstRow(screen); row <= lastRow(screen); ++row) {
    for (int column = kGroundColumn; column <= kTopColumn; ++column) {
      if (getPlaceState(kind, {row, column})) return Cell{row, column};
    }
  }
  return {};
}

bool Grid::isLocked(const Building& building) const {
  if (building.kind != ID_BRICK) return false;
  const auto [width, height] = building.kind.size();
  for (int row = building.cell.row; row < building.cell.row + width; ++row) {
    // The first column above the brick's top edge. Floating buildings there need no support, so
    // they do not lock it.
    const Building* above = at({row, building.cell.column + height});
    if (above && !above->kind->floats) return true;
  }
  return false;
}

// The order of the tests decides which reason is reported: a loaded brick answers carriesLoad even
// if the target is bad too. Passing its own uid lets a building move onto cells that it partly
// covers now.
Move Grid::checkMove(const Building& building, Cell target) const {
  if (target == building.cell) return Move::samePlace;
  if (isLocked(building)) return Move::carriesLoad;
  if (!getPlaceState(building.kind, target, building.uid)) return Move::invalidPlace;
  // Within one screen the count stays the same, so the limit of the screen matters only for a
  // change of screen.
  if (target.screen() == building.cell.screen()) return Move::allowed;
  if (building.kind == ID_BOX) return Move::invalidPlace;
  return hasRoomFor(building.kind, target.screen()) ? Move::allowed : Move::screenIsFull;
}

// Keeps the footprint inside the grid, but the result may still overlap a building or cross a
// screen border; checkMove has to judge it.
Cell Grid::clampDrag(Kind kind, int screen, Cell wanted) const {
  const auto [width, height] = kind.size();
  Cell cell{std::clamp(wanted.row, LEFT_EDGE, lastRow(screens_) - width + 1),
            std::clamp(wanted.column, kGroundColumn, kTopColumn - height + 1)};
  // isSupported refuses this kind above the ground, so it follows the pointer sideways only.
  if (kind == ID_STAB) cell.column = kGroundColumn;
  // A box may not change screens, as in checkMove, so it is held back on its own. With a width of
  // 2 on screen 2, `left` is 15 and the row stays within 17 to 28.
  if (kind == ID_BOX && screenOf(wanted.row) != screen) {
    const int left = std::max(LEFT_EDGE, lastRow(screen - 1));
    cell.row = std::clamp(wanted.row, left + width, lastRow(screen) - width);
  }
  return cell;
}

}  // namespace fortress
