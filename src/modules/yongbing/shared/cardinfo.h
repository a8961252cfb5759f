#pragma once

#include "config/zorder.h"

namespace pb {
class Mercenary;
}

// Popups with all that there is to know of a card; of a material card, with its face alone. A tap closes
// them. Nothing opens for an unknown card or kind.

void showOwnedCard(int uid, int z = ZORDER_MANOR);
void showDrawnCard(const pb::Mercenary& card, int z = ZORDER_MANOR);  // not the player's yet
void showCardKind(int kind, int z = ZORDER_MANOR);                    // attributes only
