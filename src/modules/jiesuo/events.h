#pragma once

#include <string>

#include "zarn/event.h"

// An unlock group: a row of function_open().
struct FuncGroup {
  int func = 0;
};

// A function whose switch is on from now on.
struct FuncOpen {
  int func = 0;
  bool cant = false;  // the unlock animation of its group reveals its entry, so the listener must not
};

// The player has come to a place where announcements that were held may be shown.
struct FuncTiming {
  std::string name;  // "territory" or "worldmap"
};

inline constexpr int kFirstFunction = 101, kLastFunction = 151;

namespace Event {

inline constexpr zarn::Event<FuncGroup> EVENT_FUNC_ON_OPEN{"Event.EVENT_FUNC_ON_OPEN"};  // by the server
inline constexpr zarn::Event<FuncGroup> EVENT_FUNC_SHOW{"Event.EVENT_FUNC_SHOW"};  // it will be announced
inline constexpr zarn::Event<FuncGroup> EVENT_FUNC_HIDE{"Event.EVENT_FUNC_HIDE"};  // its announcement closed
inline constexpr zarn::Event<FuncGroup> EVENT_FUNC_UNLOCK_ANI{"Event.EVENT_FUNC_UNLOCK_ANI"};
inline constexpr zarn::Event<FuncTiming> EVENT_FUNC_CHECK_TIMING{"Event.EVENT_FUNC_CHECK_TIMING"};

// The territory is shown for the first time after a login: what was opened earlier is switched on.
inline constexpr zarn::Event<> EVENT_TO_OPEN_MODULE{"Event.EVENT_TO_OPEN_MODULE"};

// "Event.EVENT_FUNC_OPEN_118" and the like, for a function from kFirstFunction to kLastFunction.
zarn::Event<FuncOpen> EVENT_FUNC_OPEN(int function);

}  // namespace Event
