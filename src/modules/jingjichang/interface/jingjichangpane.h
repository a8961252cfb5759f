#pragma once

#include <functional>

#include "ui/basepane.h"

// How a rank sees the tower: where its part of it is, and how long the way to the top takes.
struct LadderPlace {
  enum Band { bottom, middle, top };

  Band band = bottom;
  double duration = 2;  // seconds for which the wall rushes past, from the bottom band only
  double period = 0.5;  // seconds in which it moves by one screen

  static LadderPlace of(int rank);
};

// The tower behind the arena's HUD. It is drawn three screens high; a far way is shown by sliding the wall
// and the clouds, whose pictures repeat with every screen, past the camera again and again.
class LadderMap : public BaseCustomPane {
 public:
  LadderMap();

  void initFromRank(int rank);  // shows that rank's part at once
  // Scrolls to the top, or back to the player's own part.
  void playAniToFirst(bool up, std::function<void()> onEnd);
  bool isScrolling() const { return onEnd_ != nullptr; }

  Point standOf(int card) const;  // on the screen, in the part that is shown; cards count from 0

 protected:
  void settle() override;

 private:
  void slideOnce();
  void setTheEndScreen();

  std::shared_ptr<Node> sky_, distance_, map_, clouds_, wall_;
  LadderPlace own_;
  bool up_ = false, rushing_ = false;
  std::function<void()> onEnd_;
};
