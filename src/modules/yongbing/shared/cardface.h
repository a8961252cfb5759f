#pragma once

#include "modules/yongbing/yongbing_m.h"

class Node;

// The large faces of a card, for popups and for the tavern's prizes.

// Fills a pane of the layout "checkpoint_card_3". Its appraisal button stays hidden.
void fillCardFace(Node& face, const MercenaryCard& card);

// Fills a pane of the layout "jiuguang_sxcard" with a kind of material card.
void fillMaterialFace(Node& face, int kind);
