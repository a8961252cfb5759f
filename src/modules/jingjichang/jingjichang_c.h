#pragma once

#include <string>

#include "config/codes.h"
#include "engine/weak.h"
#include "modules/jingjichang/events.h"
#include "zarn/controller.h"

class ArenaEntry;
class ArenaTopTen;
class BadgeWindow;
class IntegralExchange;
class Node;
class PowerComparison;

// Opens the arena and its windows, starts a challenge and reports its end.
class ColiseumController : public BaseController {
 public:
  ColiseumController();

 private:
  void listenToReplies();
  void open(const ArenaShow& show);
  void openComparison();
  void close();
  void startFight();
  void showResult();
  void onCode(ArenaCode code);
  void giveUpResult(bool isRefused);

  Weak<ArenaEntry> entry_, asked_;  // in the second one the player has asked for a fight
  Weak<ArenaTopTen> topTen_;
  Weak<BadgeWindow> badges_;
  Weak<PowerComparison> comparison_;
  Weak<IntegralExchange> exchange_;
  Weak<Node> result_;
  bool awaitsResult_ = false;  // the fight is over, and its scene has no way out yet
  std::string failure_;        // to be told when the arena is open again
};
