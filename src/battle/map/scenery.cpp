/*
 * Fills the layers of a map with sprites, either from a hand-written run or from the bands of a
 * land's recipe. For a recipe, each requested layer gets its visible span, and its bands become
 * joined tiles or loosely strewn things. These are gathered from the lowest to the topmost and
 * appended in reverse, because the first sprite of a layer is drawn on top. The layer of the
 * ground differs: its things go behind the ground, and the terrain supplies the pieces of the
 * layer itself.
 */
#include "battle/map/scenery.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "battle/map/terrain.h"
#include "config/battle.h"
#include "data/map_sheets.h"
#include "engine/random.h"

namespace {

// What a camera that is zoomed out sees of a layer beyond the ends of the map.
constexpr float kMargin = 300;

// The stretch of a layer that the camera can see.
struct Span {
  float from = 0, to = 0;
};

// With a map 2000 wide, back_scene runs from 700 to 3300, since it is shifted by half the map, and
// the two middle layers behind the ground run from -300 to 2300. The ground's own layer gets no
// margin.
Span spanOf(const MapLayout& map, MapLayer layer) {
  if (layer == &MapLayout::middle_scene) return {0, map.width};
  if (layer == &MapLayout::front_scene) return {0, map.width * LAYER_SPEED_FRONT_X};
  const float shift = layer == &MapLayout::back_scene ? map.width / 2 : 0;
  return {shift - kMargin, shift + map.width + kMargin};
}

void addTiles(std::vector<MapSprite>& sprites, const SceneryBand& band, Span span, float floor,
              Random& random) {
  constexpr float kOverlap = 2;  // hides the soft edges of scaled pieces
  const Size size{band.size.width * band.scale, band.size.height * band.scale};
  for (int row = 0; row < band.rows; ++row) {
    // With the floor at 100, foot 0 and tiles 200 high, the centres of the first two rows lie at
    // 200 and 398.
    const float y = floor + band.foot + size.height / 2 + static_cast<float>(row) * (size.height - kOverlap);
    // Only the left edge is tested, so the last tile may reach past the end. A span of 1000 with
    // tiles 480 wide gets three, at 0, 478 and 956.
    for (float left = span.from; left < span.to; left += size.width - kOverlap)
      sprites.push_back({random.pick(band.frames), {left + size.width / 2, y}, band.scale, band.scale});
  }
}

// Things of varied size at varied distances. In the layer of the ground they stand on its hills, and keep off
// their slopes.
void addThings(std::vector<MapSprite>& sprites, const SceneryBand& band, Span span, const Terrain& terrain,
               bool onGround, Random& random) {
  // The first piece starts at most half the greatest gap into the span, so the layer doesn't open
  // with a wide hole.
  for (float left = span.from + static_cast<float>(random(0, band.gap[1] / 2)); left < span.to;) {
    const float scale = band.scale * static_cast<float>(random(85, 115)) / 100;
    const float right = left + band.size.width * scale;
    const float foot = band.foot + (onGround ? terrain.heightAt(left) : terrain.floor());
    const Point centre{(left + right) / 2, foot + band.size.height * scale / 2};
    // A piece whose two ends would stand at different heights is left out, but `left` still moves
    // past it, so the loop goes on to the next place.
    if (!onGround || terrain.isLevel(left, right))
      sprites.push_back({random.pick(band.frames), centre, scale, scale, random(2) == 1});
    left = right + static_cast<float>(random(band.gap[0], band.gap[1]));
  }
}

}  // namespace

void addRun(std::vector<MapSprite>& layer, const SpriteRun& run) {
  // A range of y from 100 to 200 gives 100, 200, 140, 180, 120, 160 and then starts over, so
  // neighbours differ in height.
  constexpr std::array kHeights{0.0F, 1.0F, 0.4F, 0.8F, 0.2F, 0.6F};  // parts of the range of y, in turn
  for (int i = 0; i < run.count; ++i) {
    // Five sprites over x from 0 to 400 stand 100 apart, both ends included. A single one takes
    // the start of the range, which also avoids a division by zero.
    const float along = run.count > 1 ? static_cast<float>(i) / static_cast<float>(run.count - 1) : 0;
    MapSprite& sprite = layer.emplace_back(run.look);
    sprite.name = run.frames[i % run.frames.size()];
    sprite.position = {std::lerp(run.x.front(), run.x.back(), along),
                       std::lerp(run.y.front(), run.y.back(), kHeights[i % kHeights.size()])};
  }
}

void addScenery(MapLayout& map, const std::vector<MapLayer>& generated, const LandRow& land,
                const Terrain& terrain, Random& random) {
  const std::pair<MapLayer, const std::vector<SceneryBand>&> recipes[] = {
      {&MapLayout::back_scene, land.back_scene},
      {&MapLayout::middle_mid_scene, land.middle_mid_scene},
      {&MapLayout::middle_front_scene, land.middle_front_scene},
      {&MapLayout::middle_scene, land.middle_scene},
      {&MapLayout::front_scene, land.front_scene}};

  for (const auto& [layer, bands] : recipes) {
    // Layers that weren't asked for keep their content, hand-written sprites included.
    if (std::ranges::find(generated, layer) == generated.end()) continue;
    const bool onGround = layer == &MapLayout::middle_scene;
    std::vector<MapSprite> sprites;  // from the lowest to the topmost
    for (const SceneryBand& band : bands) {
      if (band.gap.empty()) {
        addTiles(sprites, band, spanOf(map, layer), terrain.floor(), random);
      } else {
        addThings(sprites, band, spanOf(map, layer), terrain, onGround, random);
      }
    }
    // Moves the sprites out and leaves emptied ones in the vector, so `sprites` needs new content
    // before it is put a second time.
    const auto put = [&sprites](std::vector<MapSprite>& place) {
      std::ranges::move(sprites.rbegin(), sprites.rend(), std::back_inserter(place));
    };
    if (onGround) {
      put(map.behind_scene);
      // The land's id must be a row of copy_map_base, whose name begins the names of the terrain's
      // frames.
      const std::string& word = data::copy_map_base().find(land.id)->name;
      // Replaces the cliffs, while the layers are only appended to.
      map.cliffs = terrain.cliffs(word);
      sprites = terrain.sprites(word, random);
    }
    put(map.*layer);
  }
}
