#pragma once

#include <vector>

class Character;

// The battle as one character's AI sees it: whom it can choose and how far they are. Distances are
// horizontal. A query that finds nobody answers null, or 0 for a distance.
class AiEnvironment {
 public:
  enum Camp { enemy = 1, own = 2 };
  using Characters = std::vector<Character*>;

  struct Found {
    Character* character = nullptr;
    float distance = 0;
  };

  explicit AiEnvironment(Character& self) : self_(self) {}

  Character* getMaster() const;
  const Characters& getHeroes(Camp camp = enemy) const;
  Found getMinDistanceHero(Camp camp = enemy) const { return byDistance(camp, -1); }  // never itself

  float getTargetDistance(const Character* target = nullptr) const;  // without one, of the nearest enemy
  float getMasterDistance() const { return getTargetDistance(getMaster()); }
  float getMinEnemyDistance() const { return getMinDistanceHero().distance; }

 protected:
  Found byDistance(Camp camp, float sign) const;  // `sign` is 1 for the farthest and -1 for the nearest

  Character& self_;
};
