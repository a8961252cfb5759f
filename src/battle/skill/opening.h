#pragma once

#include <string_view>

#include "data/boss_opening.h"
#include "engine/weak.h"

class Battlefield;
class Character;

// The entrance of a boss: the fight stands still, the camera frames hero and boss, and the boss plays
// "enter". The battle's screen starts it, and passes on the boss's EVENT_OPENING_ANIMATION_FRAME: "enterend"
// to EndAni, the others to EventHandle.
class BossOpening {
 public:
  explicit BossOpening(Battlefield& field) : field_(field) {}

  static const data::BossOpeningRow* GetOpenAniInfo(const Character& boss);  // null when it has no opening

  void StartAni(Character& hero, Character& boss);
  void EventHandle(std::string_view eventStr);
  void EndAni();

 private:
  void letBossEnter(Character& boss, const data::BossOpeningRow& opening);
  void zoomTo(float zoom);

  Battlefield& field_;
  Weak<Character> boss_;
  const data::BossOpeningRow* opening_ = nullptr;
};
