#pragma once

#include <gmock/gmock.h>

#include "arena.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/skills.h"
#include "battle/skill/skillset.h"

// A battle whose hero can be given any skill.
struct SkillArena : testing::Test, Arena {
  using Props = std::vector<std::shared_ptr<FlightProp>>;

  // Starts `row` as the caster's first skill.
  SkillEntry& cast(Character& caster) {
    if (!caster.GetSkill()) caster.SetSkillWithName("hero_1001");
    SkillEntry& entry = *caster.GetSkillInfo(kActionStateSpecialSkill) = SkillEntry(row);
    EXPECT_TRUE(caster.GetSkill()->Start(caster, kActionStateSpecialSkill));
    return entry;
  }

  // In the order in which they were made.
  Props props() const {
    Props found;
    for (const auto& node : field->layer().getChildren()) {
      if (auto prop = std::dynamic_pointer_cast<FlightProp>(node)) found.push_back(std::move(prop));
    }
    return found;
  }

  Props takeProps() const {
    Props found = props();
    for (const auto& prop : found) prop->removeFromParent();
    return found;
  }

  // The hits that the target takes in that time.
  int hitsOn(const Character& target, double seconds) const {
    const auto hits = std::make_shared<int>();
    field->AddListener(field.get(), Event::EVENT_CHARACTER_HURT,
                       [hits, &target](const HurtReport& report) { *hits += report.target == &target; });
    pass(seconds);
    return *hits;
  }

  static Point speedOf(const FlightProp& prop) { return prop.getMyPhysicsMoveNode()->getMoveNodeSpeed(); }

  data::SkillEntryRow row{.ActionStr = {"idle"}, .EffectStr = {"effect_thunder", "effect_thunder", "mark"}};
};
