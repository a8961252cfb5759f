#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "zarn/event.h"

// A window that was opened from the territory has closed.
struct ManorBuildingClose {
  std::optional<bool> unshow;  // only false brings the main menu back
};

// Opens the star-up window of the advance institute from anywhere.
struct RoleToAdv {
  bool unshow = false;           // the main menu stays hidden when the window closes
  std::function<void()> append;  // called once, when it closes
};

namespace Event {

// From the main screen. SHOW builds a new map on the current scene and is answered by ADD.
inline constexpr zarn::Event<> EVENT_MANOR_SHOW{"Event.EVENT_MANOR_SHOW"};
inline constexpr zarn::Event<> EVENT_MANOR_ADD{"Event.EVENT_MANOR_ADD"};
inline constexpr zarn::Event<> EVENT_MANOR_HIDE{"Event.EVENT_MANOR_HIDE"};
inline constexpr zarn::Event<> EVENT_MANOR_RESHOW{"Event.EVENT_MANOR_RESHOW"};
inline constexpr zarn::Event<> EVENT_MANOR_REFLESH{"Event.EVENT_MANOR_REFLESH"};
inline constexpr zarn::Event<> EVENT_MANOR_SCALE{"Event.EVENT_MANOR_SCALE"};  // zooms out or in, by turns

// Windows of buildings that are opened from outside the map. These names end in a blank.
inline constexpr zarn::Event<RoleToAdv> EVENT_ROLE_TO_ADV{"Event.EVENT_ROLE_TO_ADV "};
inline constexpr zarn::Event<> EVENT_MAIN_TO_SILVER{"Event.EVENT_MAIN_TO_SILVER "};
inline constexpr zarn::Event<> EVENT_MAIN_TO_JEWEL{"Event.EVENT_MAIN_TO_JEWEL "};
inline constexpr zarn::Event<> EVENT_MAIN_TO_ELEM{"Event.EVENT_MAIN_TO_ELEM "};

inline constexpr zarn::Event<ManorBuildingClose> EVENT_MANOR_BUILDING_CLOSE{
    "Event.EVENT_MANOR_BUILDING_CLOSE"};

// What collecting a mine has gained.
inline constexpr zarn::Event<std::int64_t> EVENT_MANOR_ONGATHERSILVER{"Event.EVENT_MANOR_ONGATHERSILVER"};
inline constexpr zarn::Event<std::int64_t> EVENT_MANOR_ONGATHERJEWEL{"Event.EVENT_MANOR_ONGATHERJEWEL"};
inline constexpr zarn::Event<std::int64_t> EVENT_MANOR_ONGATHERELEM{"Event.EVENT_MANOR_ONGATHERELEM"};

// Somebody is raiding the player at the moment of his login.
inline constexpr zarn::Event<> EVENT_MANOR_START_PLUNDERED_CD{"Event.EVENT_MANOR_START_PLUNDERED_CD"};

}  // namespace Event
