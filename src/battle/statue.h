#pragma once

#include <deque>
#include <string>

#include "battle/character.h"

// A statue that crumbles: every tenth of its hit points that it loses queues one stage, from "die_9" down to
// "die_0". It dies when the last has played, and stays on the screen as rubble.
class ShiXiangCharacter : public Character {
 public:
  ShiXiangCharacter(Battlefield& field, const std::string& avatar, std::shared_ptr<BattleUnit> unit);

  double HurtWithNum(double damage) override;
  void BeHurt(Point place) override;
  void BeKill(Character* by) override { attacker_ = by; }

 protected:
  void dealFrameEvent(const std::string&) override { CharacterEndAni(); }
  void CharacterEndAni() override;

 private:
  int tenths() const;

  std::deque<std::string> actions_;  // the first is playing
  Character* attacker_ = nullptr;
};
