#pragma once

#include <functional>
#include <string>
#include <vector>

// From left to right.
enum class BagTab { mercenaries, equipment, gems, stones, props };

// One thing of the bag, as its tile shows it.
struct BagItem {
  enum Kind { equipment, gem, rune, stone, prop };

  Kind kind = equipment;
  int id = 0;  // of the bag for equipment and stones, else of the kind
  std::string icon;
  std::string caption;  // the tier or the count
  int prefix = 0;
  int price = 0;  // coins for selling it
};

// What the models hold for a tab, in the order in which the bag or the sell window lists it.
std::vector<BagItem> bagItems(BagTab tab);
std::vector<BagItem> itemsForSale(BagTab tab);

void requestItems(BagTab tab);  // of equipment and stones; the other lists are always up to date

// Opens the item's tips, and marks it as seen.
void explainItem(const BagItem& item, const std::function<void()>& onClose);
