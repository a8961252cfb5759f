#pragma once

#include <functional>

#include "proxy/guide.h"

class StarRewardWindow;
class WorldmapScreen;

// Opens the world map once the copies are known, and leads from it to a copy or back to the main screen.
class WorldmapController : public GuidedController {
 public:
  WorldmapController();

 private:
  void listenToNews();
  void answerProbes();

  void open();
  void show();
  void listenToScreen();
  void choose(int copy);
  void openStarRewards(int chapter);
  void hide();
  void leave();

  Weak<WorldmapScreen> screen_;
  Weak<StarRewardWindow> rewards_;
};
