#include "battle/enclosure.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/map/maplayout.h"
#include "battle/map/terrain.h"
#include "battle/stage.h"
#include "config/battle.h"
#include "data/map_sheets.h"
#include "engine/sprite.h"

namespace {

constexpr double kRising = 0.4;  // seconds
constexpr Point kUnderground{0, -320};

}  // namespace

// The camera sees as far beyond the borders as at the ends of a map, so that nobody there stands behind the
// pad or the buttons.
void Enclosure::set(float left, float right) {
  field_.SetBorder(left, right);
  field_.camera().SetLockBorder(
      {.lock_left = left - Terrain::kRoomAtEnds, .lock_right = right + Terrain::kRoomAtEnds});
  move(left_, left, false);
  move(right_, right, true);
}

void Enclosure::move(End& end, float border, bool isRight) {
  using namespace action;
  if (end.border == border) return;
  end.border = border;
  if (end.cliff) end.cliff->runAction(sequence({moveBy(kRising, kUnderground), removeSelf()}));
  end.cliff = nullptr;

  const MapLayout& map = field_.layout();
  const data::MapSheetsRow* land = data::copy_map_base().find(map.resource);
  const bool isInside = border > Terrain::kRoomAtEnds && border < map.width - Terrain::kRoomAtEnds;
  if (!isInside || !land || map.wall.empty()) return;
  const auto cliff = newSprite(Terrain::cliff(land->name, border, map.wall[0][0].y, isRight));
  if (!cliff) return;
  cliff->setPosition(cliff->getPosition() + kUnderground);
  cliff->runAction(moveBy(kRising, Point{} - kUnderground, Ease::out));
  field_.layer().addChild(cliff, ORDER_LAYER_BACKGROUND);  // behind the ground
  end.cliff = cliff;
}
