/*
 * Checks that the AI scripts fit the tables that name them and hold together inside. The small
 * functions handed to the row checks return an empty text for a good value and the complaint for a
 * bad one.
 */
#include <algorithm>

#include "battle/ai/aiscript.h"
#include "every_table.h"
#include "judge.h"

void Judge::testAiScripts() {
  name("ai", &aiScripts());
  // Going through all tables means that a new one with an ai_id column is covered without a change
  // here.
  everyTable([this](const std::string&, const auto& table) {
    rows(table).ifAny(COLUMN(ai_id), maybe(in(aiScripts())));
  });
  for (const data::MonsterRow& monster : data::monster_base()) {
    const AiScript* script = aiScripts().find(monster.ai_id);
    // A monster whose script is not found is passed over here, as is one without skills, which
    // needs no such event.
    if (script && !monster.skills.empty() &&
        std::ranges::count(script->events, BEHAVIOUR_SKILL, &AiEvent::behaviour) == 0)
      findings_.push_back(
          zarn::format("monster_base %d, ai_id: script %d uses no skill", monster.id, monster.ai_id));
  }

  const auto compares = [](const AiCondition& condition) {
    if (condition.subject == AiSelector::unknown) return "has an unknown selector";
    return condition.comparison == AiComparison::never ? "has an unknown comparison" : "";
  };
  const auto chooses = [](AiSelector target) {
    return target == AiSelector::unknown ? "is an unknown selector" : "";
  };
  for (const AiScript& script : aiScripts()) {
    const std::string place = zarn::format("ai %d", script.id);
    const auto event = [&](int id) { return script.event(id) ? "" : zarn::format("no event %d", id); };
    const auto bound = [&](const AiBound& entry) {
      // This id marks a step of the sequence and not an event, so it is not looked up.
      return entry.id == AiBound::kSequenceStep ? "" : event(entry.id);
    };

    const Rows<AiEvent> events(findings_, place + ", events", script.events);
    events.differ(COLUMN(id));
    events(COLUMN(combo), event);
    events(COLUMN(when), compares);
    events(COLUMN(target), chooses);
    // A script may have no forced groups; an empty list then takes their place.
    for (const auto& list : {script.weight, script.force.value_or(std::vector<AiGroup>())}) {
      const Rows<AiGroup> groups(findings_, place + ", groups", list);
      groups(COLUMN(bound_event), bound);
      groups(COLUMN(when), compares);
    }
    const Rows<AiScript> itself(findings_, "ai", std::array{&script});
    itself(COLUMN(actions), event);
    itself(COLUMN(action_first), event);
  }
}
