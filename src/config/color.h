/*
 * Defines the palette as compile-time constants, and a lookup for names that are known only at run
 * time. Some constants are aliases that follow another colour, while others merely have equal
 * values and change on their own. A new constant also needs a row in the table behind
 * namedColor(), or files can't refer to it.
 */
#pragma once

#include <string_view>

#include "engine/geometry.h"

// The colours of texts, outlines and buttons.

// By its name without "config_color_", as files call it: "orange1", "cl_role_red". Null when there is none.
const Color* namedColor(std::string_view name);

// The parts are red, green and blue, each from 0 to 255.
inline constexpr Color COLOR_WHITE{255, 255, 255};
inline constexpr Color COLOR_BLACK{0, 0, 0};

// Not the brightest red of the family: red1 and red3 have 255 in the first part, this one 146.
inline constexpr Color config_color_red{146, 27, 27};
inline constexpr Color config_color_green1{34, 223, 24};
inline constexpr Color config_color_pink1{223, 17, 143};
inline constexpr Color config_color_orange1{232, 171, 41};
inline constexpr Color config_color_gold1{231, 173, 34};
inline constexpr Color config_color_yellow1{234, 226, 18};
inline constexpr Color config_color_yellow2{238, 195, 103};
inline constexpr Color config_color_yellow3{236, 218, 163};
inline constexpr Color config_color_yellow4{255, 222, 0};
inline constexpr Color config_color_blue1{22, 113, 207};
inline constexpr Color config_color_blue2{116, 197, 212};
inline constexpr Color config_color_blue3{56, 211, 255};
inline constexpr Color config_color_red1{255, 24, 25};
inline constexpr Color config_color_red2{131, 26, 26};
inline constexpr Color config_color_red3{255, 71, 21};
inline constexpr Color config_color_peach1{162, 136, 115};
inline constexpr Color config_color_peach2{108, 97, 87};
inline constexpr Color config_color_grey1{182, 182, 182};
inline constexpr Color config_color_grey2{191, 179, 168};
inline constexpr Color config_color_grey3{221, 215, 201};
inline constexpr Color config_color_orange_research{150, 70, 0};
inline constexpr Color config_color_red_research{200, 0, 50};
inline constexpr Color config_color_purple1{253, 69, 255};
inline constexpr Color config_color_orange2{255, 131, 30};
inline constexpr Color config_color_white1{255, 223, 160};
// The same value as COLOR_BLACK, but independent of it, and found under "black1" instead of
// "black".
inline constexpr Color config_color_black1{0, 0, 0};
// An alias: a change to orange1 changes this one too.
inline constexpr Color config_color_fcorange1 = config_color_orange1;

// What a notice that drifts up tells of: coins, diamonds, energy, experience.
inline constexpr Color config_color_jinbi = config_color_yellow4;
// Like its neighbours, it takes its value from the general palette, so adjusting blue3 for some
// other text recolours these notices as well.
inline constexpr Color config_color_zuanshi = config_color_blue3;
inline constexpr Color config_color_tili = config_color_green1;
inline constexpr Color config_color_exp = config_color_orange2;
// Equal to config_color_exp because both follow orange2. To tell the two apart, give one a value
// of its own.
inline constexpr Color config_color_jingyan = config_color_orange2;

// From here on the names keep their "cl_" prefix in namedColor() too.
inline constexpr Color cl_normal_gold{193, 126, 21};
// Equal to config_color_red, but written out, so the two can drift apart when only one is edited.
inline constexpr Color cl_normal_red{146, 27, 27};
inline constexpr Color cl_win_stoke{133, 113, 88};
inline constexpr Color cl_main_nickname{208, 204, 191};
inline constexpr Color cl_main_huntvalue{147, 142, 137};
inline constexpr Color cl_main_mailnum{208, 174, 133};
inline constexpr Color cl_defence_yellow{251, 234, 118};
inline constexpr Color cl_skill_ground{153, 105, 49};
inline constexpr Color cl_skill_num{73, 198, 60};
// Has the value of cl_win_stoke without being tied to it.
inline constexpr Color cl_skill_describe{133, 113, 88};
inline constexpr Color cl_skill_btn{250, 148, 62};
inline constexpr Color cl_role_power{152, 122, 75};
inline constexpr Color cl_role_level{202, 150, 67};
inline constexpr Color cl_role_level2{122, 202, 97};
inline constexpr Color cl_role_red{172, 21, 21};
inline constexpr Color cl_rold_yellow{255, 162, 0};
inline constexpr Color cl_role_attri{72, 133, 47};
inline constexpr Color cl_role_poly{4, 164, 0};
inline constexpr Color cl_manor_damnFac_wait{255, 255, 0};
inline constexpr Color cl_manor_castle_desc{151, 99, 33};
inline constexpr Color cl_manor_castle_desc_c{120, 99, 84};
// Repeats the value of cl_skill_ground; to keep the two alike, change both.
inline constexpr Color cl_manor_skill_earth{153, 105, 49};
inline constexpr Color cl_manor_skill_sp{131, 107, 79};
