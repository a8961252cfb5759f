#pragma once

#include "engine/geometry.h"

class Battlefield;
struct BattleUnit;
struct HurtReport;

// The flash of a hit, by its kind and the target's size. Answers where it is.
Point showHitEffect(Battlefield& field, const HurtReport& report);

void playHurtSound(const BattleUnit& hero);
