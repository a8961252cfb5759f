#pragma once

#include <functional>

class Battlefield;

// Hides the battle's boss until the hero comes near. Then it appears, with its opening if it has one.
void revealBossWhenNear(Battlefield& field, const std::function<void()>& onReveal);

// Shows more of the map from now on, as a fight with a large enemy needs. 0 seconds is at once.
void zoomOutForBoss(Battlefield& field, double seconds);
