#pragma once

#include <functional>

#include "ui/basepane.h"

class PowerGuide;

// After the hero's death: relive for diamonds, leave, or read the chapter's power guide. It shows the loot
// cards gathered so far, and only chooses; the server takes the diamonds.
class DeathWindow : public BaseWindow {
 public:
  struct Opening {
    int normal = 0, special = 0;  // cards
    int relive_time = 0;          // relives left
    int worldmap = 0;             // the chapter
    bool mayBePaid = false;  // by a request whose reply got lost, so only the server knows whether he can
    std::function<void()> exitCallback, reliveCallback;
  };

  explicit DeathWindow(Opening opening);

  void showDiamonds();  // those that the player has
  void close();         // with its power guide

  std::shared_ptr<Node> GetReliveBtn() const { return find("fhanniu"); }
  std::shared_ptr<Node> GetGuideExitBtn() const;  // null while the guide is closed

 private:
  void showCards();
  void relive();
  void showGuide();

  Opening opening_;
  Weak<PowerGuide> guide_;
};
