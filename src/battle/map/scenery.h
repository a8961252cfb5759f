#pragma once

#include <vector>

#include "battle/map/maprecipes.h"

class Random;
class Terrain;

// Appends the sprites of a run to a layer.
void addRun(std::vector<MapSprite>& layer, const SpriteRun& run);

// Generates the layers of the map that `generated` names by the land's recipe, behind what they hold already.
using MapLayer = std::vector<MapSprite> MapLayout::*;
void addScenery(MapLayout& map, const std::vector<MapLayer>& generated, const LandRow& land,
                const Terrain& terrain, Random& random);
