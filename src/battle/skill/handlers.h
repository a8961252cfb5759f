#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "battle/skill/skillset.h"

// A handler that a skill entry may name.
struct SkillHandler {
  // Two names of the entry that the handler takes for a figure and for an animation of it.
  struct Shown {
    data::SkillWord figure, animation;
  };

  std::string_view name;
  SkillFunc func;
  std::vector<Shown> shows;  // so that check-data can prove that they exist
};

// A function of that name, else the row of skill_pattern.json.
std::optional<SkillHandler> findSkillHandler(const std::string& name);

// The functions, by what they do.
std::span<const SkillHandler> movementHandlers();  // move the caster and time its skill
std::span<const SkillHandler> volleyHandlers();    // make props in a way that no row can tell
std::span<const SkillHandler> strikeHandlers();    // aim at the target, or drag it in
std::span<const SkillHandler> trapHandlers();      // end their own caster

// For the handlers.
Point ahead(const Character& caster, float dx, float dy);  // a place, from its feet
float draw(int least, int most);                           // a whole number by chance
