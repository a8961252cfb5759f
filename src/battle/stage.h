#pragma once

class Node;
class PowerBoxWorld;
struct MapLayout;

// What a map puts on a battle layer: its layers of scenery, each moving at its own speed, and the
// haze that parts the far ones from the fight.
void addMapLayers(Node& layer, const MapLayout& map);

// And into the physics world: ground, platforms and borders, above a floor that lies under every map.
void addMapOutlines(PowerBoxWorld& world, const MapLayout& map);
