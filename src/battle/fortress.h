#pragma once

#include <map>
#include <vector>

#include "engine/geometry.h"

class Character;
struct PlacedBuilding;

// What a raid needs to know of the buildings on its battlefield. Screens count from 1.
class Fortress {
 public:
  struct Cell {
    int row = 0, column = 0;
  };
  struct Brick {
    Character* userdata;
    Point position;
    int row, column;
  };
  // A building that stands on bricks. The raid fills in `brickHold`, the cells of these bricks.
  struct FloatBuilding {
    Character* userdata;
    int row, column, occupyWidth;
    std::vector<Cell> brickHold;
  };
  struct TreasureBox {
    Character* userdata;
    double hp;  // at the start
  };

  static constexpr float kCell = 67;                  // the edge of a cell on the battle map
  static constexpr Point kFirstCell{5 * kCell, 110};  // on its ground, on screens of any width

  // The lower left corner of a building on the battle map.
  static Point basePoint(const PlacedBuilding& building);

  void add(Character& character, const PlacedBuilding& building);

  const std::vector<Brick>& GetBrickPosition() const { return bricks_; }
  std::vector<FloatBuilding>& GetFloatBuilding() { return floating_; }
  const std::map<int, TreasureBox>& GetTreasureBox() const { return boxes_; }  // by screen

  // The statues of the target's screen weaken the main hero's hits and strengthen all others.
  double statue_hurt_callback(bool byMainHero, const Character& target, double damage) const;

 private:
  struct Statues {
    double attack_buffer = 0, defence_buffer = 0;
  };

  std::vector<Brick> bricks_;
  std::vector<FloatBuilding> floating_;
  std::map<int, TreasureBox> boxes_;
  std::map<int, Statues> statues_;
};
