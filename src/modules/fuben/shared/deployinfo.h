#pragma once

struct Mercenary;

// Popups that describe somebody who can join a team. For the raid team they also tell his cost.

void showSpiritInfo(int id, int team);  // one of the hero's spirits
void showMercenaryInfo(const Mercenary& mercenary, int team);
