#pragma once

#include <functional>

#include "engine/node.h"
#include "engine/weak.h"

class Battlefield;

// What a hero meets on his way through a map.

// Hides the battle's boss until the hero comes near. Then it appears, with its opening if it has one.
// `onFight` is called when it can be hurt: at once, or after the opening.
void revealBossWhenNear(Battlefield& field, const std::function<void()>& onReveal,
                        const std::function<void()>& onFight);

// Shows more of the map from now on, as a fight with a large enemy needs. 0 seconds is at once.
void zoomOutForBoss(Battlefield& field, double seconds);

inline constexpr Point kGateMiddle{25, 40};  // from the place of a portal or door

// True when the living hero stands at a portal or door. He then cannot be hurt for a moment.
bool tryEnterGate(const Battlefield& field, const Weak<Node>& gate);
