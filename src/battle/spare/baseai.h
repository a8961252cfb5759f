#pragma once

#include <memory>

#include "battle/character.h"

// A simpler AI than the scripts, which no monster is given at present. A monster wanders about its spot until
// it sees the hero, then chases and attacks; one boss stays put and attacks now and then.
class BaseAi {
 public:
  struct Ranges {
    float viewRange = 0, attackRange = 0, skillRange = 0;
  };

  void startAI() { shared_->m_isStart = true; }
  void endAI() { shared_->m_isStart = false; }

  // All monsters look for the hero that was named last.
  void newOneMonsterAI(Character& monster, Character& hero, const Ranges& ranges);
  static void removeMonsterAI(Character& monster) { monster.SetAI(nullptr); }

 private:
  class Record;
  struct Shared {
    bool m_isStart = false;
    Weak<Character> TargetHero;
  };

  std::shared_ptr<Shared> shared_ = std::make_shared<Shared>();
};
