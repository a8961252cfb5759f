#pragma once

#include <cmath>

#include "engine/geometry.h"

// Kinds of fortress buildings; there is no 1002.
inline constexpr int ID_ARROW = 1001;
inline constexpr int ID_FREEZEN_TRAP = 1003;
inline constexpr int ID_SPRING_TRAP = 1004;
inline constexpr int ID_BOOM_BALLOON = 1005;
inline constexpr int ID_FOLLOW_BALLOON = 1006;
inline constexpr int ID_BOOM_TRAP = 1007;
inline constexpr int ID_MAGIC_EYE = 1008;
inline constexpr int ID_BATHOLE = 1009;
inline constexpr int ID_STAB = 1010;
inline constexpr int ID_SPIDER = 1011;
inline constexpr int ID_BRICK = 1012;
inline constexpr int ID_DRAGON = 1013;
inline constexpr int ID_GOBLIN = 1014;
inline constexpr int ID_BOX = 1015;

// The battle map of every fortress, and the sheets that it is drawn from.
inline constexpr int DEFENCE_MAP_FOLDER = 6001;
inline constexpr const char* DEFENCE_MAP_NAME = "conglin";
inline constexpr int DEFENCE_MAP_NUM = 3;
inline constexpr float DEFENCE_MAP_CAMERA_SCALE = 1.21F;
inline constexpr int DEFENCE_DESIGN_GRID_WIDTH = 53;  // the edge of a cell in design points

// The square cells on which a fortress stands, 15 to the width of a screen.
//
//   const DefenceGrid grid(display::width());
//   sprite->setPosition(grid.Get_Position_By_Row_Column(2, 3));
class DefenceGrid {
 public:
  explicit DefenceGrid(float display_width)
      : DEFENCE_GRID_WIDTH(std::floor(display_width / 15)),
        DEFENCE_MAP_OFFSET(5 * DEFENCE_GRID_WIDTH),
        DEFENCE_MAP_SCALE(DEFENCE_GRID_WIDTH / 67),
        margin_(std::floor(display_width - 15 * DEFENCE_GRID_WIDTH)) {}

  const float DEFENCE_GRID_WIDTH;  // the edge of a cell
  const float DEFENCE_MAP_OFFSET;  // from the fortress in its editor to the fortress on a battle map
  const float DEFENCE_MAP_SCALE;   // of the pictures, which are drawn for cells of 67 points

  // The lower left corner of a cell. Both count from 1; `row` runs to the right, `column` upwards.
  Point Get_Position_By_Row_Column(int row, int column) const {
    const float margin = row <= 15 ? margin_ : 0;
    return {static_cast<float>(row - 1) * DEFENCE_GRID_WIDTH + margin,
            static_cast<float>(column - 1) * DEFENCE_GRID_WIDTH + 5};
  }

  Point Get_Position_By_Row_Column_Offset(int row, int column) const {
    return Get_Position_By_Row_Column(row, column) + Point{DEFENCE_MAP_OFFSET, 0};
  }

 private:
  float margin_;  // what 15 cells leave over of a screen
};
