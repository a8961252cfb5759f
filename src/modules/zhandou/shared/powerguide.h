#pragma once

#include "ui/basepane.h"
#include "ui/textbutton.h"

// Tells how strong a hero should be for the normal copies, the elite copies and the boss of a chapter. Its
// links are hidden and do nothing until the host says otherwise.
//
//   if (PowerGuide::knows(1000 + chapter)) guide_ = openWindow<PowerGuide>(ZORDER_MAIN_SHOP, 1000 + chapter);
class PowerGuide : public BaseWindow {
 public:
  static bool knows(int key);
  explicit PowerGuide(int key);  // 1000 + the chapter

  void makeRoomForLinks();

  const std::shared_ptr<TextButton> strongBtn, stoneBtn, skillBtn, levelBtn;

 private:
  void moveColumns(float up);
};
