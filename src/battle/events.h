#pragma once

#include <functional>
#include <string>
#include <vector>

#include "battle/fightdata.h"
#include "battle/kinds.h"
#include "config/events.h"

class Character;

// The bodies of the events that a Battlefield dispatches. Their characters live as long as the battlefield.

// EVENT_CHARACTER_DIE. The target is still registered.
struct CharacterDeath {
  Character* target = nullptr;
  Character* attacker = nullptr;  // null after a poison without a source
};

// EVENT_CHARACTER_HURT. The hit points are already taken off.
struct HurtReport {
  double damage = 0;  // a whole number, at least 1
  Character* target = nullptr;
  Character* attacker = nullptr;
  Point position;  // on the battle layer
  AttackType attackType = TYPE_ATTACK_NONE;
  bool isCrit = false;
  bool fix_action = false;  // the target resisted the reaction
  int directionX = 1;       // -1 when the target stands left of what hit it
  bool isHeadShot = false;
};

// EVENT_CHARACTER_SKILL, of the main character.
struct CharacterSkill {
  double sp_cost = 0;
  Character* character = nullptr;
  int id = 0;
  double cd = 0;  // seconds
};

// EVENT_CHARACTER_PRESENT. The listener loads the monsters' resources and calls `init`, which spawns them.
struct MonsterWave {
  std::vector<PlacedMonster> monsters;
  std::function<void(const std::vector<PlacedMonster>&)> init;
  int remain_present_monster_num = 0;  // waves
};

// EVENT_OPENING_ANIMATION_FRAME: "enterend", "monstereffect" or "monstereffectend".
struct OpeningFrame {
  Character* character = nullptr;
  std::string eventStr;
};

// A number for the battle screen to show on the battle layer, for a hit or a tick of poison.
struct DamageNumber {
  double damage = 0;
  Point position;
  bool isCrit = false;
  int directionX = 1;
  bool isMainHero = false;  // who took it
  bool isHeadShot = false;
};

// A developer's key or gesture that is meant for the harness.
struct ViewerKey {
  int code = 0;
};

namespace Event {
inline constexpr zarn::Event<ViewerKey> EVENT_BATTLE_VIEWER_KEY{"EVENT_BATTLE_VIEWER_KEY"};
inline constexpr zarn::Event<DamageNumber> EVENT_CHARACTER_DAMAGE_NUMBER{"EVENT_CHARACTER_DAMAGE_NUMBER"};
}  // namespace Event
