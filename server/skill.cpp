/*
 * Raises one skill of the hero by a level, for military_exploit.
 */
#include "formula/skill.h"

#include <skill.pb.h>

#include <algorithm>

#include "config/status.h"
#include "formula/blacksmith.h"
#include "game.h"
#include "money.h"

void serveSkill() {
  game->answer<pb::skill::Upgrade>([](Player& player, const pb::skill::Upgrade& upgrade) {
    auto& skills = *player.role().mutable_hero()->mutable_skills();
    const auto skill = std::ranges::find(skills, upgrade.skill_id(), &pb::Skill::id);
    need(skill != skills.end(), status::NOT_EXIST_SKILLID);
    // With a cap of 10 a skill of level 9 may still rise, one of level 10 may not.
    need(skill->level() < formula::level_cap("training", player.manor().training().level()),
         status::TRAINING_LIMIT);
    // The price is that of the present level, so it is taken before the raise.
    pay(player, "military_exploit", static_cast<std::int64_t>(formula::skill_exploits(skill->level())));
    skill->set_level(skill->level() + 1);
  });
}
