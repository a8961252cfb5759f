#pragma once

#include "engine/weak.h"
#include "zarn/event.h"

class Button;

// What an appraisal grades.
enum AppraisalItem {
  APPRAISAL_ADVANCE = 1,
  APPRAISAL_STRENGTHEN,
  APPRAISAL_GEMS,
  APPRAISAL_ENCHANT,
  APPRAISAL_MERCENARY
};

// A button of another screen that shall show the player's grade, and open its conditions.
struct AppraisalButton {
  int id = 0;  // an AppraisalItem
  Weak<Button> target;
  bool isUpgrade = false;  // the grade is new: the button flashes
};

namespace Event {

inline constexpr zarn::Event<> EVENT_GIANT_SHOW{"giant_show"};
inline constexpr zarn::Event<> EVENT_GIANT_HIDE{"giant_hide"};
inline constexpr zarn::Event<> EVENT_GIANT_UPDATE{"giant_update"};  // a player snapshot had an awakening part
inline constexpr zarn::Event<AppraisalButton> EVENT_GIANT_SHOW_CONDITION{"giant_show_condition"};

}  // namespace Event
