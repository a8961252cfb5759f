#pragma once

#include <array>
#include <functional>
#include <vector>

#include "ui/basepane.h"

// The menus that lie over the fortress. At first only the exit shows.
class EditorHud : public BaseCustomPane {
 public:
  EditorHud();

  void fill(int buildingScreens, const std::function<void(int screen)>& onPagerTap);
  void showScreen(int screen);  // the menus of a building screen, or those of the guard's
  void showPager(bool visible) { find("m_positionLayer")->setVisible(visible); }
  void showEdgeGlow(int side);        // below 0 the left one, above 0 the right one
  void showGuardIcon(int mercenary);  // 0 for none
  void RefreshResource();

  // The exit and the numbers stand in the upper corners, or beside what is `taken` there: a building under
  // them could not be picked up. These are places of the screen, as are those that the HUD covers above.
  void makeRoomFor(const std::vector<Rect>& taken);
  std::array<Rect, 2> upperCorners() const;

 private:
  void buildPager(const std::function<void(int screen)>& onTap);

  int screens_ = 0;
  float exitX_ = 0, numbersX_ = 0;  // where they stand if nothing is there
};
