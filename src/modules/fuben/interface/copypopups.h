#pragma once

#include "valueobject/fuben_vo.h"

// The small windows above the copy window.

void showStarConditions(const Vo_Fuben_Class& copy);  // with a tick on those of the best win
void offerChallenge(int kind);                        // one more for diamonds
