#pragma once

#include "battle/map/maplayout.h"
#include "data/copy.h"

class Random;
class Terrain;

// What waits for the player on a sub-map.
enum class Encounter {
  packs,     // monsters in groups along the way
  ambush,    // the same in a stretch that closes behind the hero
  nest,      // an ambush with a spawn portal
  siege,     // spawn portals, to hold out against
  boss,      // guards, and then the copy's boss on level ground
  treasury,  // guards, and statues to break
  loot,      // no monsters, only things to pick up
};

Encounter chooseEncounter(const data::CopyRow& copy, int sub, Random& random);

// From this x on, the encounter needs level ground without ledges.
float levelFrom(Encounter encounter, float width);

// Adds monsters, spawn portals, the locked region and loot.
void addEncounter(MapLayout& map, Encounter encounter, const data::CopyRow& copy, int sub,
                  const Terrain& terrain, Random& random);
