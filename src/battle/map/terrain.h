#pragma once

#include <string>
#include <vector>

#include "battle/map/maplayout.h"

class Random;
struct LandRow;

// The ground of a generated map: a level floor with hills on it and ledges above it. The measures are those
// of the frames LAND_ground_1_*, LAND_hill_1, LAND_ledge_1 and LAND_cliff_1.
class Terrain {
 public:
  // The distance of the walls from the ends of the map, where the camera stops: there nobody is behind the
  // pad or the buttons, not even in the wider view of a boss or a giant.
  static constexpr float kRoomAtEnds = 380;
  struct Room {
    float left = kRoomAtEnds, right = kRoomAtEnds;
  };

  Terrain(float width, float floor, Room room) : width_(width), floor_(floor), room_(room) {}

  // Puts hills and ledges on the stretch that ends at `until`; the rest stays level.
  void shape(const LandRow& land, float until, Random& random);

  float floor() const { return floor_; }
  float heightAt(float x) const;
  bool isLevel(float from, float to) const;
  const std::vector<Point>& ledges() const { return ledges_; }  // the middles of their upper edges

  void addOutlines(MapLayout& map) const;

  // The pieces that show it, from the lowest to the topmost. `word` begins the names of the land's frames.
  std::vector<MapSprite> sprites(const std::string& word, Random& random) const;
  // What shows the side walls. They stand behind all who fight and are higher than a leap.
  std::vector<MapSprite> cliffs(const std::string& word) const;

 private:
  float width_, floor_;
  Room room_;
  std::vector<float> hills_;  // the left edges of their pieces, ascending
  std::vector<Point> ledges_;
};
