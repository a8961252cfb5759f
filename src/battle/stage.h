#pragma once

#include <memory>

class Node;
class PowerBoxWorld;
class Sprite;
struct MapLayout;
struct MapSprite;

// What a map puts on a battle layer: its layers of scenery, each moving at its own speed, and the
// haze that parts the far ones from the fight.
void addMapLayers(Node& layer, const MapLayout& map);

// And into the physics world: ground, platforms and borders, above a floor that lies under every map.
void addMapOutlines(PowerBoxWorld& world, const MapLayout& map);

std::shared_ptr<Sprite> newSprite(const MapSprite& piece);  // null without its frame
