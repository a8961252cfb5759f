/*
 * Finds an effect's line in the data by name and id, then computes its value as a base plus growth
 * for each level. What isn't found counts as 0, so callers need no check of their own.
 */
#include "formula/effect.h"

#include "config/fortress.h"
#include "data/effect.h"

namespace formula {

namespace {
// Null when either the name or the id within its row is unknown.
const data::EffectLine* line(const std::string& name, int id) {
  const data::EffectRow* row = data::effect().find(name);
  return row ? row->lines.find(id) : nullptr;
}
}  // namespace

double effect(const std::string& name, int level, int id) {
  // Level 0 still brings the base; only levels below it bring nothing.
  const data::EffectLine* found = level < 0 ? nullptr : line(name, id);
  return found ? found->base + found->growth * level : 0;
}

BuffParam buffParam(const std::string& name, int level) {
  const data::EffectLine* found = line(name, 0);
  return {effect(name, level), found ? found->ratio : 0};
}

double BoomHurtByMaxHp(int building) {
  switch (building) {
    case ID_BOOM_BALLOON:
      return 0.02;
    case ID_FOLLOW_BALLOON:
      return 0.03;
    case ID_BOOM_TRAP:
      return 0.05;
    default:
      return 0;
  }
}

}  // namespace formula
