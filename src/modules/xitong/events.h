#pragma once

#include "zarn/event.h"

struct HelpShow {
  int type = 1;  // the topic, a row of games_help()
};

namespace Event {

// The settings window.
inline constexpr zarn::Event<> EVENT_SYSTEM_SHOW{"Event.EVENT_SYSTEM_SHOW"};
inline constexpr zarn::Event<> EVENT_SYSTEM_HIDE{"Event.EVENT_SYSTEM_HIDE"};

inline constexpr zarn::Event<HelpShow> EVENT_SYSTEM_HELP_SHOW{"Event.EVENT_SYSTEM_HELP_SHOW"};

// A window has been closed by its button.
inline constexpr zarn::Event<> EVENT_SYSTEM_PANE_CLOSE{"Event.EVENT_SYSTEM_PANE_CLOSE"};
// The game leaves the screen, as for a phone call.
inline constexpr zarn::Event<> EVENT_SYSTEM_LEAVE_SCREEN{"Event.EVENT_SYSTEM_LEAVE_SCREEN"};
// The server has refused a request, without saying which.
inline constexpr zarn::Event<> EVENT_SYSTEM_REFUSAL{"Event.EVENT_SYSTEM_REFUSAL"};
// What the server has answered with this code is to be told to the player.
inline constexpr zarn::Event<int> EVENT_SYSTEM_STATUS{"Event.EVENT_SYSTEM_STATUS"};
// The player is in his account, and may read the news.
inline constexpr zarn::Event<> EVENT_SYSTEM_NOTICE_SHOW{"Event.EVENT_SYSTEM_NOTICE_SHOW"};

}  // namespace Event
