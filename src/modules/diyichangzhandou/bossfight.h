#pragma once

#include <functional>
#include <optional>

#include "engine/node.h"

class Character;
class FirstBattlePane;

// The end of the first battle: the boss enters, the hero turns into the giant, the boss flees. A boss without
// an entrance is simply fought. A child of the pane.
class BossFight : public Node {
 public:
  BossFight(FirstBattlePane& pane, std::function<void()> escaped);

  void changeToGiant();  // ignored without the energy for it
  void end();            // takes back the energy that was lent and not used

 private:
  void talk();
  void lendEnergy();
  void onGiantReady();
  bool CheckBossEscape();

  FirstBattlePane& pane_;
  Character& boss_;
  std::function<void()> escaped_;
  std::optional<int> ownEnergy_;  // while more is lent
  bool fleeing_ = false;
};
