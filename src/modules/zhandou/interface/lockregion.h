#pragma once

#include <functional>

class Battlefield;

// The stretch of a map that closes behind the hero and holds him until its monsters are beaten.
class LockRegion {
 public:
  explicit LockRegion(Battlefield& field) : field_(field) {}

  // Hides the monsters until the hero walks in. False when there is no region, or no monster left for it.
  bool watch(const std::function<void()>& onLock);
  void onMonsterDeath();  // a second after the last one, the map opens again

 private:
  void LockFight(float left, float right);
  void UnLockScreen();
  void setMonstersLocked(bool locked);
  bool hasMonsters() const;

  Battlefield& field_;
  bool holds_ = false;
};
