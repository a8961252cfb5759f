#pragma once

#include "modules/paiming/paiming_m.h"

class Label;
class Node;
class Sprite;

// Fills a pane of the layout shice_paihangban_4.
void fillRankRow(Node& item, RankKind kind, const RankRow& row);

// Defences are told in words, any other value as a number with an icon.
struct RankValuePlaces {
  Sprite& icon;
  Label &number, &text;
};
void showRankValue(const RankValuePlaces& places, RankKind kind, int value);
