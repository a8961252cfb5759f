/*
 * Waits for the hero to pass the left border, then narrows the field to the region until its
 * monsters are dead. The holds_ flag joins both halves: watch() sets it, and the last death clears
 * it, which also ends a watch that is still waiting. A repeated call ends by returning true.
 */
#include "modules/zhandou/interface/lockregion.h"

#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"

namespace {

constexpr double kOpeningDelay = 1;  // seconds
constexpr float kMapEndMargin = 100;
constexpr float kBesideHero = 20;

}  // namespace

bool LockRegion::watch(const std::function<void()>& onLock) {
  const std::vector<float>& border = field_.GetMapLockTable();
  if (border.size() < 2 || !hasMonsters()) return false;
  holds_ = true;
  setMonstersLocked(true);
  field_.every(0, [this, onLock, left = border[0], right = border[1]] {
    if (!holds_) return true;
    if (field_.GetHero()->getPosition().x <= left) return false;
    LockFight(left, right);
    onLock();
    return true;
  });
  return true;
}

void LockRegion::LockFight(float left, float right) {
  field_.SetBorder(left, right);
  // Mercenaries who lag behind would otherwise be left outside the new border.
  for (Character* mercenary : field_.chars().GetCurrentMercenarys())
    mercenary->standBeside(*field_.GetHero(), kBesideHero);
  setMonstersLocked(false);
}

void LockRegion::onMonsterDeath() {
  if (!holds_ || hasMonsters()) return;
  // Cleared at once, so a further report can't plan a second opening.
  holds_ = false;
  field_.after(kOpeningDelay, [this] { UnLockScreen(); });
}

// A map 2000 wide opens from 0 to 1900.
void LockRegion::UnLockScreen() { field_.SetBorder(0, field_.GetMapSize().width - kMapEndMargin); }

void LockRegion::setMonstersLocked(bool locked) {
  for (const auto& monster : field_.GetRegionMonster()) {
    // Bosses are not locked here, yet hasMonsters() counts them, so a living one keeps the region
    // shut.
    if (!monster || monster->GetHp() <= 0 || monster->userdata->isboss) continue;
    if (locked) {
      monster->Lock();
    } else {
      monster->UnLock();
    }
  }
}

bool LockRegion::hasMonsters() const {
  return std::ranges::any_of(field_.GetRegionMonster(),
                             [](const auto& monster) { return monster && monster->GetHp() > 0; });
}
