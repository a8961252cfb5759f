/*
 * Tags the buttons of a row and changes those tags on request.
 */
#include "ui/buttonrow.h"

void ButtonRow::AddChild(const std::shared_ptr<MenuItem>& item, int z, int tag) {
  if (tag == 0) {
    // Tries 1, 2 and so on; with 1 and 3 taken the item gets 2.
    do ++tag;
    while (getChildByTag(tag));
  }
  addChild(item, z, tag);
}

void ButtonRow::ChangeButtonTag(int from, int to) {
  if (const auto item = getChildByTag(from)) item->setTag(to);
}
