#pragma once

#include <optional>
#include <string>
#include <vector>

#include "battle/behaviour.h"
#include "data/table.h"

// An AI script: what a character may do, and how likely it is to. The scripts are resource/data/ai.json.

// Whom a condition measures or an event acts on.
enum class AiSelector {
  nothing,
  unknown,  // a misspelt name, which selects nothing either
  target,   // in a condition: the selector of its event
  self,
  nearest,  // the enemy at the least horizontal distance
  master,
  scene,  // always there, for properties that ignore the character
  ourCamp,
  enemyCamp,
  ourMercenaries,
  enemyMercenaries,
};

enum class AiProperty {
  // Of the deciding character's situation.
  enemyDistance,
  masterDistance,
  enemies,
  monsterNum,
  // Of the selected character.
  dist,
  hp,
  sp,
  wholeHpPercent,
  wholeSpPercent,
  hpPercent,
  spFraction,
  currentDir,
  posStatus,
  heroType,
  // The same for everybody.
  attackType,
  inDangousRange,
  message,
};

enum class AiComparison { never, less, atMost, equal, unequal, atLeast, greater };

// Holds when any of the selected characters passes.
struct AiCondition {
  enum class Unit { one, attackRange, guardRange };

  std::optional<AiSelector> subject;  // without one it is about the character itself, and chooses no target
  AiProperty property = AiProperty::enemyDistance;
  AiComparison comparison = AiComparison::never;
  double value = 0;
  Unit unit = Unit::one;  // a range of the deciding character, in the place of `value`
};

struct AiEvent {
  int id = 0;
  BehaviourKind behaviour = BEHAVIOUR_STOP;
  BehaviourParams params;  // with the default duration where the script gives none
  std::vector<int> combo;  // in the place of a behaviour: events that the next decisions play one by one
  std::vector<AiCondition> when;
  AiSelector target = AiSelector::nothing;
};

struct AiBound {
  static constexpr int kSequenceStep = 999;  // in the place of an event: the next of `actions`

  int id = 0, weight = 0;
};

// A weight group or a force rule.
struct AiGroup {
  int id = 0;
  std::vector<AiCondition> when;
  int weight = 1;  // against the other groups that apply
  std::vector<AiBound> bound_event;
};

struct AiScript {
  int id = 0;
  int like = 0;              // another script, from which this row lists only the differences
  std::vector<int> without;  // events of that script which this one lacks
  bool dataForm = false;     // such scripts have other default durations
  std::string log;           // the name under which its actions are logged; empty for none
  std::vector<AiEvent> events;
  std::vector<AiGroup> weight;
  std::optional<std::vector<AiGroup>> force;
  std::vector<int> actions, action_first;

  const AiEvent* event(int event_id) const;
};

// With all differences applied.
const data::Table<AiScript>& aiScripts();

// How many milliseconds a behaviour lasts when a script that is not in the data form gives no time.
int defaultDuration(BehaviourKind kind);
