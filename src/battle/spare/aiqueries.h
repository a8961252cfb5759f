#pragma once

#include <optional>

#include "battle/ai/aienvironment.h"
#include "battle/behaviour.h"

// More that an AI can ask of the battle, and the order to act. No script needs it at present.
class AiQueries : public AiEnvironment {
 public:
  using AiEnvironment::AiEnvironment;

  // Kinds of fighters; a filter counts those that match all that it names.
  enum Positioning { melee = 1, ranged };
  enum MainAttribute { strength = 1, agility, intelligence };
  struct Filter {
    std::optional<int> job;  // CharacterType
    std::optional<int> attr, pos;
  };

  // Percentages, and an attack range. A character's energy is its skill points.
  struct Props {
    std::optional<double> hp, sp, ep, attack_distance;
  };

  Character& getSelf() const { return self_; }

  // One at random of those that match.
  Character* getHeroByType(int attribute, Camp camp = enemy) const { return any({.attr = attribute}, camp); }
  Character* getHeroByJob(int job, Camp camp = enemy) const { return any({.job = job}, camp); }
  Character* getHeroByPosition(int position, Camp camp = enemy) const { return any({.pos = position}, camp); }
  Character* getHeroById(int uniqueId, Camp camp = enemy) const;

  // Who has the most or the least of something; of equals, the first.
  enum class Measure {
    hp,
    perHp,
    sp,
    attack,
    spell,
    strength,
    agility,
    intelligence,
    armor,
    magicResistance
  };
  Character* getMaxHero(Measure measure, Camp camp = enemy) const { return extreme(measure, camp, 1); }
  Character* getMinHero(Measure measure, Camp camp = enemy) const { return extreme(measure, camp, -1); }

  Found getMaxDistanceHero(Camp camp = enemy) const { return byDistance(camp, 1); }  // never itself
  float getMaxEnemyDistance(Character* of = nullptr) const;
  // That of another character lies between the edges of the two bodies.
  float getMinEnemyDistance(Character* of = nullptr) const;
  int getOurHeroAmount(const Filter& filter = {}) const;
  int getEnemyHeroAmount(const Filter& filter = {}) const;

  bool isFirst() const;  // no friend stands nearer to the enemy's end of the map
  bool isNoHaveEnemyOnBack() const;
  bool isEdge() const;
  bool gtProp(const Props& props, Camp camp = enemy) const { return anyBeyond(props, camp, 1); }
  bool ltProp(const Props& props, Camp camp = enemy) const { return anyBeyond(props, camp, -1); }
  bool isNoCDSkill(int slot) const;
  bool IsSkillEnoughCost(int slot) const;
  bool canUltimateSkill() const;
  int getCurrentAction() const;  // the skill that comes next, which is the first; 0 when it can't be cast
  void fullEp() const;

  // Starts a behaviour, for its default duration unless `params` has one.
  void command(BehaviourKind kind, Character* target, BehaviourParams params = {}) const;

 private:
  // `sign` is 1 for the greatest and -1 for the least.
  Character* extreme(Measure measure, Camp camp, double sign) const;
  bool anyBeyond(const Props& props, Camp camp, double sign) const;
  bool anyAhead(Camp camp, float direction) const;
  Character* any(const Filter& filter, Camp camp) const;
};
