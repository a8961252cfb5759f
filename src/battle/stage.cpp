/*
 * Turns a map's description into nodes to look at and outlines to collide with. Each list of
 * pieces becomes one node, wrapped in a parallax of its own that gives it a depth and a speed. The
 * two public functions share nothing but the map, so neither relies on the other having run.
 */
#include "battle/stage.h"

#include "battle/map/maplayout.h"
#include "config/battle.h"
#include "data/map_sheets.h"
#include "engine/parallax.h"
#include "engine/sprite.h"
#include "native/physics.h"

namespace {

// The first of the list ends up on top.
std::shared_ptr<Node> spriteLayer(const std::vector<MapSprite>& pieces) {
  const auto layer = Node::create();
  // Runs backwards, since what is added later is drawn on top. "undefined" ends the layer: of the
  // list a, "undefined", b only b is shown. A piece without a picture is merely skipped.
  for (auto piece = pieces.rbegin(); piece != pieces.rend() && piece->name != "undefined"; ++piece) {
    const auto sprite = Sprite::createIfThere(piece->name);
    if (!sprite) continue;
    sprite->setPosition(piece->position);
    sprite->setRotation(piece->rotation);
    sprite->setScale(piece->scaleX, piece->scaleY);
    sprite->setFlipX(piece->isFlipX);
    sprite->setFlipY(piece->isFlipY);
    layer->addChild(sprite);
  }
  return layer;
}

// Air between the fight and what lies behind it, so that the figures stand out.
void addHaze(Node& layer, const MapLayout& map) {
  constexpr float kMargin = 400;  // what a camera that is zoomed out sees beyond the map
  const data::MapSheetsRow* land = data::copy_map_base().find(map.resource);
  if (!land) return;
  const auto haze = Sprite::create(land->name + "_haze_1.png");
  haze->setPosition(map.width / 2, map.height / 2);
  // Stretches the picture over the map and the margin on both sides: for a map 2000 wide and a
  // picture 1400 wide the factor is 2800 / 1400 = 2.
  haze->setScale((map.width + 2 * kMargin) / haze->getContentSize().width,
                 (map.height + 2 * kMargin) / haze->getContentSize().height);
  layer.addChild(haze, ORDER_LAYER_BACKGROUND);
}

}  // namespace

// The order of the calls matters: several layers share ORDER_LAYER_BACKGROUND, and among equals
// the later one is drawn on top. The haze therefore veils what is added before it and leaves the
// cliffs clear.
void addMapLayers(Node& layer, const MapLayout& map) {
  const auto add = [&layer](const std::vector<MapSprite>& pieces, int z, Point speed, Point offset = {}) {
    const auto parallax = Parallax::create();
    parallax->addPart(spriteLayer(pieces), z, speed, offset);
    layer.addChild(parallax, z);
  };
  add(map.back_scene, ORDER_LAYER_BACKGROUND, {LAYER_SPEED_BACKGROUND_X, LAYER_SPEED_BACKGROUND_Y},
      {-map.width / 2, 0});
  add(map.middle_mid_scene, ORDER_LAYER_BACKGROUND, {LAYER_SPEED_MIDDLE_X, LAYER_SPEED_MIDDLE_Y});
  add(map.middle_front_scene, ORDER_LAYER_BACKGROUND,
      {LAYER_SPEED_MIDDLE_FRONT_X, LAYER_SPEED_MIDDLE_FRONT_Y});
  add(map.behind_scene, ORDER_LAYER_BACKGROUND, {LAYER_SPEED_NORMAL_X, LAYER_SPEED_NORMAL_Y});
  addHaze(layer, map);
  add(map.cliffs, ORDER_LAYER_BACKGROUND, {LAYER_SPEED_NORMAL_X, LAYER_SPEED_NORMAL_Y});
  add(map.middle_scene, ORDER_LAYER_MIDDLE, {LAYER_SPEED_NORMAL_X, LAYER_SPEED_NORMAL_Y});
  add(map.front_scene, ORDER_LAYER_FRONT, {LAYER_SPEED_FRONT_X, LAYER_SPEED_FRONT_Y});
}

void addMapOutlines(PowerBoxWorld& world, const MapLayout& map) {
  for (const Outline& wall : map.wall) world.createWalls(wall);
  // The common floor at height 0 reaches from -500 to 9000, so a map wider than that needs a
  // larger number here.
  world.createWalls(Outline{{-500, 0}, {9000, 0}});
  for (const Outline& platform : map.platform) world.createPlatforms(platform);
  for (const Outline& border : map.halfwall) world.createSpecialWall(border);
}
