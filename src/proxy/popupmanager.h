#pragma once

#include <functional>
#include <vector>

#include "engine/timers.h"
#include "engine/weak.h"
#include "ui/touchrect.h"

// Which windows come first when several want to open by themselves.
enum Popup {
  DEFINE_POPUP_SYSTEM_NOTIC = 1,
  DEFINE_POPUP_PLUNDER_REMAIN,
  DEFINE_POPUP_ACTIVity,
  DEFINE_POPUP_PLUNDER_DATA,
  DEFINE_POPUP_GUIDE,
  DEFINE_POPUP_SETTLEMENT,
};

// Lets the windows that open by themselves come one at a time. The first one waits up to a second, in which
// the screen takes no touches, for others that have to come before it. One that comes late, when the player
// is in a fight, is dropped: it would cover the controls.
//
//   popupManager->Show(DEFINE_POPUP_ACTIVity, [] { notify(Event::EVENT_ACTIVITIES_SHOW); });
//   ...
//   popupManager->Hide(DEFINE_POPUP_ACTIVity);   // when that window closes
class PopupManager {
 public:
  void Show(Popup priority, std::function<void()> show);
  void Hide(Popup priority);      // without effect unless it is this one's window that is open
  void Withdraw(Popup priority);  // one that still waits is not shown

 private:
  struct Entry {
    Popup priority;
    std::function<void()> show;
  };

  void wait();
  void showFirst();
  void clear();  // a new scene begins without any

  std::vector<Entry> queue_;  // first the one whose window is open, if one is
  bool open_ = false;
  Timers::Handle timer_ = 0;
  Weak<TouchRect> cover_;
};

inline constexpr The<PopupManager> popupManager;
