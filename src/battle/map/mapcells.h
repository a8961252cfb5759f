#pragma once

#include "battle/map/maplayout.h"
#include "data/point.h"

using data::read;

// Reads the columns that a map file and a written part of a map have in common: all but size and scenery.
void readMapContent(data::Cells& in, MapLayout& map);
