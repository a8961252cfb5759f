#pragma once

#include "config/toast.h"

class Battlefield;

// Tells the player in a toast that a skill needs more energy than the hero has: now and then, not at every
// tap, and no more once the copy is won.
void warnOfEnergy(Battlefield& field, Msg kind);
