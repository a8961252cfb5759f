// A player's fortress as the server keeps it.
#include <defence_state.pb.h>

#include <algorithm>

#include "defence.h"

using fortress::Building;
using fortress::Cell;
using fortress::Grid;
using fortress::Kind;
using fortress::Uid;

// Turns the stored buildings into a Grid and back, and adds a treasure box to a screen that has
// none. Uids stay unique because setFortress raises last_uid to the highest one stored and doesn't
// lower it when buildings go.
static constexpr int kBoxRow = 12;  // of its screen, where a new treasure box stands

Uid newBuildingUid(Player& player) { return Uid{player.get<pb::state::Fortress>().last_uid() + 1}; }

Grid fortressOf(Player& player) {
  Grid grid(fortress::screensOf(player.castleLevel()));
  for (const pb::Building& entry : player.get<pb::state::Fortress>().buildings())
    grid.add(fortress::fromWire(entry));
  for (int screen = 1; screen <= grid.screens(); ++screen) {
    if (grid.count(Kind(ID_BOX), screen) > 0) continue;
    const Cell cell{fortress::lastRow(screen - 1) + kBoxRow, fortress::kGroundColumn};
    grid.add({.uid = newBuildingUid(player), .kind = Kind(ID_BOX), .level = 1, .cell = cell});
    // Stored inside the loop, so that the next box gets a new uid: after a last_uid of 7, two
    // missing boxes get 8 and 9. Stored only at the end, both would be 8.
    setFortress(player, grid);
  }
  return grid;
}

void setFortress(Player& player, const Grid& grid) {
  pb::state::Fortress& state = player.get<pb::state::Fortress>();
  *state.mutable_buildings() = toWire(grid);
  for (const pb::Building& entry : state.buildings())
    state.set_last_uid(std::max(state.last_uid(), entry.monster_id()));
}

bool useUpTrap(Player& player, int uid) {
  Grid grid = fortressOf(player);
  const Building* trap = grid.find(Uid{uid});
  // Ordinary buildings and traps still under first construction are left standing.
  if (!trap || !trap->kind->disvisible || !trap->isBuilt()) return false;
  grid.remove(Uid{uid});
  setFortress(player, grid);
  return true;
}

WireBuildings toWire(const Grid& grid) {
  WireBuildings entries;
  for (const auto& [uid, building] : grid.buildings()) *entries.Add() = fortress::toWire(building);
  return entries;
}
