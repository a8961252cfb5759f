#pragma once

#include "modules/lingdi/shared/buildings.h"
#include "ui/basepane.h"

// The card of a mine or of an institute's worker: a normal face with bars and marks, or a locked one.
class UnlockCard : public BaseCustomPane {
 public:
  enum State {
    CANUP,
    CANOTUP,
    NORMAL,
    UPGRADING,
    TREATING,
    HAVECONIN,    // there are coins to collect
    HAVECONIN_F,  // it is full of them
    CANLOCK,
    UNCANLOCK,
    UNLOCKING,  // keeps the look that it has
  };

  explicit UnlockCard(int num = 1);

  void setState(State state);
  void setProgressbar(float percent, int secondsLeft);  // of an upgrade or a treatment
  void minerSelectedShow() { get<Node>("selectSprite")->setVisible(true); }
  void minerSelectedHide() { get<Node>("selectSprite")->setVisible(false); }

 private:
  Point platePlace_;
};

// The icon of what a building offers, which can be shown as locked. `num` is the place of a tech or a cursed
// item in its list, from 1; `id` is the tavern's mercenary.
class BuildingIconCard : public BaseCustomPane {
 public:
  BuildingIconCard(Manor building, int num, int id = 0);

  void setLocked(bool locked);
  void setLevel(int level);
};
