#pragma once

#include <functional>

class Battlefield;

// Hides the battle's boss until the hero comes near. Then it appears, with its opening if it has one.
// `onFight` is called when it can be hurt: at once, or after the opening.
void revealBossWhenNear(Battlefield& field, const std::function<void()>& onReveal,
                        const std::function<void()>& onFight);

// Shows more of the map from now on, as a fight with a large enemy needs. 0 seconds is at once.
void zoomOutForBoss(Battlefield& field, double seconds);
