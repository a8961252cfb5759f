#pragma once

#include "modules/fuben/events.h"
#include "proxy/guide.h"

class CopyWindow;
class DeployBar;

// Opens the window of the chosen copy, keeps the team in it up to date, and starts the battle.
class CopyController : public GuidedController {
 public:
  CopyController();

 private:
  void listenToTeam();
  void answerProbes();

  void open(int copy);
  void start(int copy);
  void enterBattle(const pb::copy::onStart& consent);
  void close();
  std::shared_ptr<DeployBar> bar() const;  // null without one

  Weak<CopyWindow> window_, asked_;  // in the second one the player has asked for a fight
  int paid_ = 0;                     // the copy whose consent came too late to begin a battle
};
