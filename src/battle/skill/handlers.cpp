/*
 * Turns the handler name of a skill entry into something that can be run. The four families are
 * searched first, then the table of patterns; a name found in both keeps its function, and the
 * pattern only adds to what the handler shows.
 */
#include "battle/skill/handlers.h"

#include <algorithm>

#include "battle/character.h"
#include "data/skill_pattern.h"
#include "engine/random.h"

static std::optional<SkillHandler> findFunction(const std::string& name) {
  for (const auto family : {movementHandlers(), volleyHandlers(), strikeHandlers(), trapHandlers()}) {
    const auto found = std::ranges::find(family, name, &SkillHandler::name);
    // Given as a copy, since findSkillHandler adds to `shows` and the tables must stay as they
    // are.
    if (found != family.end()) return *found;
  }
  return std::nullopt;
}

// A function may share its name with a pattern, which it then spawns itself.
std::optional<SkillHandler> findSkillHandler(const std::string& name) {
  auto handler = findFunction(name);
  const data::SkillPatternRow* pattern = data::skill_pattern().find(name);
  if (!pattern) return handler;
  if (!handler) handler = {pattern->id, {.pattern = &pattern->id}, {}};
  handler->shows.push_back({data::SkillWord::name, pattern->start});
  if (!pattern->ends) handler->shows.push_back({data::SkillWord::name, pattern->over});
  return handler;
}

Point ahead(const Character& caster, float dx, float dy) {
  return caster.getPosition() + Point{dx * caster.facing(), dy};
}

// Equal bounds skip the generator, so a fixed spread uses up no random number.
float draw(int least, int most) { return static_cast<float>(least == most ? least : (*chance)(least, most)); }
