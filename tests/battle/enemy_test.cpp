// Every skill of every monster, boss and mercenary, played in a battle.
#include <set>

#include "battle/skill/handlers.h"
#include "data/skill_pattern.h"
#include "data/tables.h"
#include "skills.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

constexpr int kBossAttributes = 1016, kFirstBoss = 2000;
constexpr float kDistances[] = {150, 300, 220, 420, 90, 650};  // a skill hits at one of them at least
constexpr double kLongestSkill = 6;                            // seconds

struct Enemies : SkillArena {
  Enemies() { fight.role->hp = fight.role->maxhp = 1e9; }

  // Seconds from the start of the skill to its first hit, if there is one.
  std::optional<double> use(Character& caster, int slot, Character& target, float distance) {
    caster.setPosition(1600, kGround);
    target.setPosition(1600 - distance, kGround);
    frames(2);
    const std::int64_t begun = field->now();
    firstHit.reset();
    caster.userdata->sp = caster.userdata->maxsp;
    caster.GetSkill()->setCooldowns(0);
    caster.behaviour.Start(BEHAVIOUR_SKILL, &target, {.param = slot});
    EXPECT_TRUE(caster.GetIsSkilling());
    const auto isOver = [&] {
      return caster.getActionState() == kActionStateIdle && target.getActionState() == kActionStateIdle &&
             props().empty();
    };
    EXPECT_TRUE(until(isOver, kLongestSkill));
    return firstHit ? std::optional(static_cast<double>(*firstHit - begun) / 1000) : std::nullopt;
  }

  void expectAllHit(Character& caster, std::size_t skills, Character& target, double windUp) {
    for (int slot = 1; slot <= static_cast<int>(skills); ++slot) {
      SCOPED_TRACE(zarn::format("%d, skill %d", caster.userdata->id, slot));
      std::optional<double> hit;
      for (const float distance : kDistances) {
        if (!hit) hit = use(caster, slot, target, distance);
      }
      EXPECT_GE(hit.value_or(-1), windUp);
    }
    caster.KillMySelf();
  }

  void begin() {
    start().AddListener(field.get(), Event::EVENT_CHARACTER_HURT, [this](const HurtReport&) {
      if (!firstHit) firstHit = field->now();
    });
  }

  std::optional<std::int64_t> firstHit;
};

TEST_F(Enemies, EverySkillHitsAfterAWindUpAndEnds) {
  begin();
  std::set<std::string> seen;
  for (const auto& kind : data::monster_base()) {
    const auto record =
        std::make_shared<Vo_Guaiwu_Class>(kind.id, kind.id > kFirstBoss ? kBossAttributes : 1006);
    record->ai_id = 0;
    if (kind.skills.empty() || !seen.insert(record->GetAvatarName()).second) continue;
    expectAllHit(addMonster(1600, record), kind.skills.size(), hero(), 0.5);
  }
}

TEST_F(Enemies, EverySkillOfAMercenaryHitsAndEnds) {
  begin();
  Character& dummy = addMonster(1000, monsterRecord(1002, 1e9));
  for (const auto& kind : data::mercenary_all_base()) {
    const auto record = std::make_shared<Vo_YongbingXin_Class>(kind.id, 1, 1);
    record->ai_id = 0;
    record->headshot = 0;
    expectAllHit(field->CreateMainCharHelper(record), kind.skills.size(), dummy, 0);
  }
}

TEST_F(Enemies, EveryHandlerHasAUser) {
  // These are put in place by other handlers.
  std::set<std::string> used{"SkillHeroFastMove", "SkillStopMove", "SkillStayOnGround"};
  for (const auto& set : data::skill_set()) {
    for (const auto& entry : set.entries) used.insert({entry.startFunc, entry.frameFunc, entry.updateFunc});
  }
  for (const auto family : {movementHandlers(), volleyHandlers(), strikeHandlers(), trapHandlers()}) {
    for (const SkillHandler& handler : family)
      EXPECT_THAT(used, testing::Contains(std::string(handler.name)));
  }
  for (const auto& pattern : data::skill_pattern()) EXPECT_THAT(used, testing::Contains(pattern.id));
}

}  // namespace
