#pragma once

#include <reslist.pb.h>

#include "formula/mercenary.h"
#include "ui/basepane.h"

// Two lists that the bag has no tab for, each grouped by quality with the best on top.

// The mercenaries who fight beside the hero.
class MercenaryGrid : public BaseWindow {
 public:
  MercenaryGrid();
};

struct Beast {
  int id = 1, level = 1, exp = 1;
  formula::Aptitudes aptitudes{0.2, 0.2, 0.2, 0.2};
  double power = 0;
};

Beast beastData(const pb::reslist::onGetBeastInfo& reply);  // a field that it lacks keeps its default

// The player's guard beasts. A tap asks the server for the details of one.
class BeastGrid : public BaseWindow {
 public:
  explicit BeastGrid(const pb::reslist::onGetBeastList& list);

  void beastInfo(const Beast& beast);
};
