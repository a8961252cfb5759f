#pragma once

#include <memory>
#include <string>
#include <vector>

#include "battle/skill/flightprop.h"

struct SkillEntry;

// Puts the props of that row of skill_pattern.json around the caster, and gives those that could be made.
std::vector<std::shared_ptr<FlightProp>> spawnPattern(const std::string& name, Character& caster,
                                                      SkillEntry& entry);
