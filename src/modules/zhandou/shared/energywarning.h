#pragma once

#include "config/toast.h"

class Battlefield;

// Tells the player in a toast that a skill needs more energy than the hero has, until the copy is won.
void warnOfEnergy(Battlefield& field, Msg kind);
