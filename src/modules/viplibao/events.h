#pragma once

#include "zarn/event.h"

struct VipGiftShow {
  bool validnowaday = false;  // today's gift has not been taken
};

namespace Event {

inline constexpr zarn::Event<VipGiftShow> EVENT_VIPLIBAO_SHOW{"Event.EVENT_VIPLIBAO_SHOW"};
// With the status code of the answer.
inline constexpr zarn::Event<int> EVENT_VIPLIBAO_ONRECEIVE{"Event.EVENT_VIPLIBAO_ONRECEIVE"};

}  // namespace Event
