/*
 * Sorts buildings by kind as they are added, places them on the map, and adjusts damage by the
 * statues on the target's screen. Statues count only once add has seen them.
 */
#include "battle/fortress.h"

#include "battle/character.h"
#include "battle/fightdata.h"
#include "formula/fortress.h"

using fortress::kGroundColumn;

Point Fortress::basePoint(const PlacedBuilding& building) {
  // Row 3 on the ground column gives x = 335 + 2 * 67 = 469 and y = 110.
  return kFirstCell +
         Point{static_cast<float>(building.row - 1), static_cast<float>(building.column - kGroundColumn)} *
             kCell;
}

void Fortress::add(Character& character, const PlacedBuilding& building) {
  const auto& [vo, row, column] = building;
  const int screen = fortress::screenOf(row);
  if (vo->id == ID_MAGIC_EYE) statues_[screen].attack_buffer = vo->attr->statue_effect;
  if (vo->id == ID_BATHOLE) statues_[screen].defence_buffer = vo->attr->statue_effect;
  if (vo->id == ID_BRICK) bricks_.push_back({&character, basePoint(building), row, column});
  if (vo->id == ID_BOX) boxes_[screen] = {&character, vo->hp};
  if (!vo->row->floats && vo->id != ID_SPIDER && column > kGroundColumn)
    floating_.push_back({&character, row, column, vo->row->occupy_space.width});
}

double Fortress::statue_hurt_callback(bool byMainHero, const Character& target, double damage) const {
  if (statues_.empty()) return damage;
  const float screen = std::ceil((target.getPosition().x - kFirstCell.x) / (fortress::gridWidthNum * kCell));
  // Targets at or left of the first cell would give 0 or less, and count as on screen 1.
  const auto found = statues_.find(std::max(1, static_cast<int>(screen)));
  if (found == statues_.end()) return damage;
  // Flat amounts, not factors; a missing statue leaves its buffer at 0.
  return byMainHero ? damage - found->second.defence_buffer : damage + found->second.attack_buffer;
}
