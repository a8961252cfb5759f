#pragma once

#include "zarn/event.h"

struct PumpCard {
  int pos = 0;  // 1 to 9, row by row from the top
};

namespace Event {

inline constexpr zarn::Event<> EVENT_CLICK_HOTEL{"Event.EVENT_CLICK_HOTEL"};  // opens the tavern

// The server has replied, and the model holds the new state.
inline constexpr zarn::Event<> EVENT_OPEN_PUMP_PANE{"Event.EVENT_OPEN_PUMP_PANE"};
inline constexpr zarn::Event<> EVENT_UPDATE_PANE_ON_SEAL{"Event.EVENT_UPDATE_PANE_ON_SEAL"};
inline constexpr zarn::Event<PumpCard> EVENT_UPDATE_PANE_ON_SEE_CARD{"Event.EVENT_UPDATE_PANE_ON_SEE_CARD"};
inline constexpr zarn::Event<> EVENT_UPDATE_PANE_ON_RESET_CARD{"Event.EVENT_UPDATE_PANE_ON_RESET_CARD"};
inline constexpr zarn::Event<> EVENT_UPDATE_PANE_ON_RESET_TURN{"Event.EVENT_UPDATE_PANE_ON_RESET_TURN"};
inline constexpr zarn::Event<> EVENT_UPDATE_PANE_ON_RESET_PARTNER{"Event.EVENT_UPDATE_PANE_ON_RESET_PARTNER"};
inline constexpr zarn::Event<> EVENT_UPDATE_PANE_ON_GO_TO_NEXT_STAGE{
    "Event.EVENT_UPDATE_PANE_ON_GO_TO_NEXT_STAGE"};

// What the window reports to its controller.
inline constexpr zarn::Event<> OP_PUMP_CLICK_RESET_PARTNER_BTN{"Event.OP_PUMP_CLICK_RESET_PARTNER_BTN"};
inline constexpr zarn::Event<> OP_PUMP_CLICK_RESET_TURN_BTN{"Event.OP_PUMP_CLICK_RESET_TURN_BTN"};
inline constexpr zarn::Event<PumpCard> OP_PUMP_CLICK_CARD{"Event.OP_PUMP_CLICK_CARD"};
inline constexpr zarn::Event<> OP_PUMP_CLICK_SEAL{"Event.OP_PUMP_CLICK_SEAL"};
inline constexpr zarn::Event<> OP_PUMP_CLICK_MERPANE{"Event.OP_PUMP_CLICK_MERPANE"};

}  // namespace Event
