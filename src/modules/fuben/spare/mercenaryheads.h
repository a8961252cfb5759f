#pragma once

#include "modules/fuben/interface/deploypickers.h"

struct Mercenary;

// An older way to choose a mercenary for a team, from a window of portraits. The deploy bar uses the card
// picker.

void pickMercenary(const DeployPick& pick);  // lists those who are not in the team
void showMercenaryInfo(const Mercenary& mercenary, int team);
