#pragma once

#include <functional>
#include <string>

#include "zarn/event.h"

struct SkillShow {
  std::string pane;              // where it was asked for; the camp looks the same from everywhere
  bool unshow = false;           // closing the camp leaves the main menu and the territory to the opener
  std::function<void()> append;  // runs once, after the camp has closed
};

// The player wants the next level of a skill.
struct SkillUpgrade {
  int skill_id = 0;
  int cost = 0;      // military exploit
  int btnIndex = 0;  // its row in the camp, from 0
};

namespace Event {

inline constexpr zarn::Event<SkillShow> EVENT_SKILL_SHOW{"Event.EVENT_SKILL_SHOW"};

// What the camp reports to its controller.
inline constexpr zarn::Event<SkillUpgrade> EVENT_SKILL_UPGRADE{"Event.EVENT_SKILL_UPGRADE"};
inline constexpr zarn::Event<int> EVENT_SKILL_SELECTSKILL{"Event.EVENT_SKILL_SELECTSKILL"};  // the row
inline constexpr zarn::Event<> EVENT_SKILL_GEVENT_INIT{"Event.EVENT_SKILL_GEVENT_INIT"};

}  // namespace Event
