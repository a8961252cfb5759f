#pragma once

#include "rows.h"

// Proves that the data that the search paths offer fits together: every id, formula, picture, figure, sound
// and text that a row names exists, ladders have no gap and no step down, rewards are worth something, and
// what opens can be reached. Empty when all is well.
Findings checkData();
