#include "battle/map/terrain.h"

#include <algorithm>

#include "battle/map/maprecipes.h"
#include "engine/random.h"

namespace {

constexpr Size kTile{480, 200};
constexpr float kTileSurface = 164;  // from its lower edge to where feet stand

// A hill takes the place of two tiles. Its slopes are measured from either edge.
constexpr Size kHill{2 * kTile.width, 280};
constexpr float kHillRise = kHill.height - kTile.height, kSlopeFoot = 60, kSlopeTop = 300;

constexpr Size kLedge{260, 70};
constexpr float kLedgeSurface = 56;
constexpr float kLedgeRise = 160;  // from one tier to the next: over the head, and within a jump

constexpr Size kCliff{400, 330};
constexpr float kCliffFoot = 40;   // below the floor, behind the ground
constexpr float kHalfFigure = 14;  // of who leans against it

constexpr float kPastTheEnds = 500;  // how far the floor and the side walls reach beyond the map

}  // namespace

void Terrain::shape(const LandRow& land, float until, Random& random) {
  for (float left = kTile.width; left + kTile.width <= until; left += kTile.width) {
    if (left + kHill.width <= until && random(100) <= land.hills) {
      hills_.push_back(left);
      left += kTile.width;
    } else if (random(100) <= land.ledges) {
      const bool twoTiers = random(3) == 1;
      const float x = left + (twoTiers ? kLedge.width : kTile.width) / 2;
      ledges_.push_back({x, floor_ + kLedgeRise});
      if (twoTiers) ledges_.push_back({x + kTile.width - kLedge.width, floor_ + 2 * kLedgeRise});
      left += kTile.width;
    }
  }
}

float Terrain::heightAt(float x) const {
  for (const float left : hills_) {
    const float inside = std::min(x - left, left + kHill.width - x);
    if (inside > kSlopeFoot)
      return floor_ + kHillRise * std::min(1.0F, (inside - kSlopeFoot) / (kSlopeTop - kSlopeFoot));
  }
  return floor_;
}

bool Terrain::isLevel(float from, float to) const { return heightAt(from) == heightAt(to); }

void Terrain::addOutlines(MapLayout& map) const {
  Outline& ground = map.wall.emplace_back(Outline{{-kPastTheEnds, floor_}});
  for (const float left : hills_)
    for (const float x : {kSlopeFoot, kSlopeTop, kHill.width - kSlopeTop, kHill.width - kSlopeFoot})
      ground.push_back({left + x, heightAt(left + x)});
  ground.push_back({width_ + kPastTheEnds, floor_});

  const Point half{kLedge.width / 2 - 8, 0};
  for (const Point ledge : ledges_) map.platform.push_back({ledge - half, ledge + half});
  for (const float x : {room_.left, width_ - room_.right})
    map.halfwall.push_back({{x, map.height + kPastTheEnds}, {x, -kPastTheEnds}});
}

std::vector<MapSprite> Terrain::sprites(const std::string& word, Random& random) const {
  // A little wider than their places, so that no line shows between two pieces at any zoom.
  constexpr float kOverlap = 1.006F;
  const float bottom = floor_ - kTileSurface;
  std::vector<MapSprite> pieces;
  for (float left = 0; left <= width_; left += kTile.width) {
    if (std::ranges::binary_search(hills_, left)) {
      pieces.push_back({word + "_hill_1.png", {left + kHill.width / 2, bottom + kHill.height / 2}, kOverlap});
      left += kTile.width;
    } else {
      const std::string name = word + "_ground_1_" + "abc"[random(0, 2)] + ".png";
      pieces.push_back({name, {left + kTile.width / 2, bottom + kTile.height / 2}, kOverlap});
    }
  }
  for (const Point ledge : ledges_)
    pieces.push_back({word + "_ledge_1.png", ledge + Point{0, kLedge.height / 2 - kLedgeSurface}});
  return pieces;
}

std::vector<MapSprite> Terrain::cliffs(const std::string& word) const {
  const float out = kCliff.width / 2 + kHalfFigure, y = floor_ - kCliffFoot + kCliff.height / 2;
  return {{.name = word + "_cliff_1.png", .position = {room_.left - out, y}},
          {.name = word + "_cliff_1.png", .position = {width_ - room_.right + out, y}, .isFlipX = true}};
}
