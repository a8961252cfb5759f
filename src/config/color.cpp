/*
 * Finds a colour constant by a name given as text. The table pairs each name with a constant from
 * the header, so the values themselves live in one place only. A colour added to the header can't
 * be found by name until it gets a row here.
 */
#include "config/color.h"

#include <algorithm>
#include <iterator>

// Built at compile time, so lookups work even while other globals are being initialised. The order
// of rows has no meaning, but names should stay unique, as the first match wins.
constexpr struct {
  // Constants that begin with "config_color_" are listed without it, while those with "cl_" keep
  // their prefix.
  std::string_view name;
  Color color;
} kColors[] = {
    {"white", COLOR_WHITE},
    {"black", COLOR_BLACK},
    {"red", config_color_red},
    {"green1", config_color_green1},
    {"pink1", config_color_pink1},
    {"orange1", config_color_orange1},
    {"gold1", config_color_gold1},
    {"yellow1", config_color_yellow1},
    {"yellow2", config_color_yellow2},
    {"yellow3", config_color_yellow3},
    {"yellow4", config_color_yellow4},
    {"blue1", config_color_blue1},
    {"blue2", config_color_blue2},
    {"blue3", config_color_blue3},
    {"red1", config_color_red1},
    {"red2", config_color_red2},
    {"red3", config_color_red3},
    {"peach1", config_color_peach1},
    {"peach2", config_color_peach2},
    {"grey1", config_color_grey1},
    {"grey2", config_color_grey2},
    {"grey3", config_color_grey3},
    {"orange_research", config_color_orange_research},
    {"red_research", config_color_red_research},
    {"purple1", config_color_purple1},
    {"orange2", config_color_orange2},
    {"white1", config_color_white1},
    {"black1", config_color_black1},
    {"fcorange1", config_color_fcorange1},
    {"jinbi", config_color_jinbi},
    {"zuanshi", config_color_zuanshi},
    {"tili", config_color_tili},
    {"exp", config_color_exp},
    {"jingyan", config_color_jingyan},
    {"cl_normal_gold", cl_normal_gold},
    {"cl_normal_red", cl_normal_red},
    {"cl_win_stoke", cl_win_stoke},
    {"cl_main_nickname", cl_main_nickname},
    {"cl_main_huntvalue", cl_main_huntvalue},
    {"cl_main_mailnum", cl_main_mailnum},
    {"cl_defence_yellow", cl_defence_yellow},
    {"cl_skill_ground", cl_skill_ground},
    {"cl_skill_num", cl_skill_num},
    {"cl_skill_describe", cl_skill_describe},
    {"cl_skill_btn", cl_skill_btn},
    {"cl_role_power", cl_role_power},
    {"cl_role_level", cl_role_level},
    {"cl_role_level2", cl_role_level2},
    {"cl_role_red", cl_role_red},
    {"cl_rold_yellow", cl_rold_yellow},
    {"cl_role_attri", cl_role_attri},
    {"cl_role_poly", cl_role_poly},
    {"cl_manor_damnFac_wait", cl_manor_damnFac_wait},
    {"cl_manor_castle_desc", cl_manor_castle_desc},
    {"cl_manor_castle_desc_c", cl_manor_castle_desc_c},
    {"cl_manor_skill_earth", cl_manor_skill_earth},
    {"cl_manor_skill_sp", cl_manor_skill_sp},
};

// Goes through the rows one by one and compares exactly, so "Red1" isn't found. The result points
// into the table: it stays valid for the whole run and mustn't be freed.
const Color* namedColor(std::string_view name) {
  const auto* found = std::ranges::find(kColors, name, [](const auto& row) { return row.name; });
  return found == std::end(kColors) ? nullptr : &found->color;
}
