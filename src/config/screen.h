#pragma once

#include "engine/geometry.h"

// How a window opens: from `init_size` to `big_size`, then back to its own size.
namespace CONFIG_ACTION_FRAME {
inline constexpr float init_size = 0.8F, big_size = 1.2F;
inline constexpr float tobig_time = 0.1F, tonormal_time = 0.1F;  // seconds
}  // namespace CONFIG_ACTION_FRAME

// How far the parts of the main screen stand from the places to which they are fixed.
namespace MAINGAME_VIEW_FLOATING {
inline constexpr Point left_head{5, -5};
inline constexpr Point mid_protected{0, -10};
inline constexpr Point right_res{-15, -10};
inline constexpr Point left_mail{-10, 0};
inline constexpr Point right_system{10, 0};
}  // namespace MAINGAME_VIEW_FLOATING

// The scale of the effect that pulses on a button.
namespace ANI_EFFECT_NORMALBTN_FLOATING {
inline constexpr Point account{1.2F, 1};
}

// The two halves of the territory's ground.
inline constexpr const char* manor_png[] = {"resource/map/lingdi_01.png", "resource/map/lingdi_02.png"};
