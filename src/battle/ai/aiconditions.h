#pragma once

#include <vector>

#include "battle/ai/aiscript.h"

class Character;

// What the conditions of scripts find on the battlefield.
struct AiVerdict {
  bool holds = true;
  // Of the characters that meet the last condition with a subject, the one with the lowest value.
  Character* found = nullptr;
};

// `target` is the selector that the subject "target" stands for.
AiVerdict testConditions(Character& self, const std::vector<AiCondition>& conditions,
                         AiSelector target = AiSelector::nothing);

// The nearest of those whom the selector gives; null when it gives nobody.
Character* selectTarget(Character& self, AiSelector selector);
