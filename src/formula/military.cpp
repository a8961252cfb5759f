/*
 * Links fortress building kinds to military techs and reads level and effect from `levels`, which
 * is keyed by tech, not by kind. Both getters translate the kind with militaryTechFor first.
 */
#include "formula/military.h"

#include <common.pb.h>

#include "config/fortress.h"
#include "formula/effect.h"

namespace formula {

int militaryTechFor(int kind) {
  switch (kind) {
    case ID_SPIDER:
      return 1001;
    case ID_GOBLIN:
      return 1002;
    case ID_BRICK:
      return 1003;
    case ID_BATHOLE:
      return 1004;
    case ID_DRAGON:
      return 1005;
    // These five share one tech, so a single level counts for them all.
    case ID_FREEZEN_TRAP:
    case ID_SPRING_TRAP:
    case ID_BOOM_BALLOON:
    case ID_FOLLOW_BALLOON:
    case ID_BOOM_TRAP:
      return 1006;
    case ID_MAGIC_EYE:
      return 1007;
    case ID_ARROW:
      return 1008;
    default:
      return 0;
  }
}

MilitaryTechs::MilitaryTechs(const google::protobuf::RepeatedPtrField<pb::Tech>& military) {
  // If a tech is listed twice, the later entry wins.
  for (const pb::Tech& tech : military) levels[tech.id()] = tech.level();
}

std::optional<int> MilitaryTechs::GetMilitaryResearch(int kind) const {
  const auto level = levels.find(militaryTechFor(kind));
  // A tech at level 0 is reported just like one that is absent.
  if (level == levels.end() || level->second <= 0) return {};
  return level->second;
}

double MilitaryTechs::GetMilitaryTech(int kind) const {
  // Other kinds give 0 here even when their tech is researched.
  const bool counts = kind == ID_ARROW || kind == ID_BRICK || kind == ID_DRAGON;
  return counts ? military_duraction(GetMilitaryResearch(kind).value_or(0), militaryTechFor(kind)) : 0;
}

}  // namespace formula
