#pragma once

#include <string>

#include "zarn/event.h"

struct TaskChoice {
  int task_id = 0, task_type = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_TASK_SHOW{"Event.EVENT_TASK_SHOW"};
inline constexpr zarn::Event<> EVENT_TASK_TO_CHAT{"Evnet.EVENT_TASK_TO_CHAT"};  // spelt so

// From the server, when the model knows.
inline constexpr zarn::Event<> EVENT_TASK_ONROLEDAILYTASK{"Event.EVENT_TASK_ONROLEDAILYTASK"};
inline constexpr zarn::Event<> EVENT_TASK_ON_GIVE_UP{"Event.EVENT_TASK_ON_GIVE_UP"};
inline constexpr zarn::Event<int> EVENT_TASK_ON_SUBMIT{"Event.EVENT_TASK_ON_SUBMIT"};  // a status code

// What the window reports to its controller.
inline constexpr zarn::Event<TaskChoice> EVENT_TASK_SUBMIT{"Event.EVENT_TASK_SUBMIT"};
inline constexpr zarn::Event<TaskChoice> EVENT_TASK_GIVE_UP{"Event.EVENT_TASK_GIVE_UP"};
inline constexpr zarn::Event<std::string> EVENT_TASK_GO_TO{"Event.EVENT_TASK_GO_TO"};  // the row's `arrive`

}  // namespace Event
