#pragma once

#include <functional>
#include <string>

// The badges of the three best in the arena, 1 to 3. Any other id has neither an icon nor tips.
namespace juese_badge_tips {

std::string iconOf(int badge);
void ShowTips(int badge, std::function<void()> closeEquip = {});

}  // namespace juese_badge_tips
