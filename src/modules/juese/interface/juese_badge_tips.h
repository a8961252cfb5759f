#pragma once

#include <functional>

namespace juese_badge_tips {

// Explains an arena badge, 1 to 3; does nothing for any other.
void ShowTips(int badge, std::function<void()> closeEquip = {});

}  // namespace juese_badge_tips
