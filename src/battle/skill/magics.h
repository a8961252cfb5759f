#pragma once

class Battlefield;

// Uses one of the magics of a raid for the main character; without one, nothing happens.
//
//   101       a pillar of lightning ahead of it, which deals the magic's own damage
//   102       the buff goes on the invisible enemies on its screen
//   103, 104  the buff goes on itself
void castMagic(Battlefield& field, int id, int buffId, int level);
