/*
 * Gives short names to the number fonts and to a few helpers for sprites. Each font is a constant
 * that holds its key: called like a function it makes a label, and passed where a string is wanted
 * it turns into the key. The helpers below the fonts create skill icons and switch a sprite
 * between gray and normal.
 */
#pragma once

#include <string>

#include "engine/maskedsprite.h"
#include "ui/number.h"

// Makes numbers in one of the fonts of PNGTable(). A widget that wants the name of a font takes it as well.
//
//   pane->addChild(ui_label_main_res1("120"));
//   TimeShow::create(seconds, "timer2", ui_label_territory);
struct NumberFont {
  // Not owned. The constants below point to literals, which last as long as the program.
  const char* key;

  // Called without arguments it shows "0", aligned left.
  auto operator()(const std::string& text = "0", Align align = Align::left) const {
    return ui_label(key, text, align);
  }
  // Deliberately not explicit, so that a font can be passed straight to a parameter of type
  // std::string.
  operator std::string() const { return key; }
};

// Being inline, these can stand in a header that many sources include. The name of a constant
// isn't always that of its font, so look at the key when searching for one.
inline constexpr NumberFont ui_label_activity{"activity"};
// The battle fonts mostly drop the "battle_" of their key, but ui_label_battle_crit02 keeps it.
inline constexpr NumberFont ui_label_blood{"battle_blood"};
inline constexpr NumberFont ui_label_blood2{"battle_blood2"};
inline constexpr NumberFont ui_label_crit{"battle_crit"};
inline constexpr NumberFont ui_label_battle_crit02{"battle_crit02"};
inline constexpr NumberFont ui_label_hits{"battle_hits"};
inline constexpr NumberFont ui_label_bianhua{"bianhua"};
inline constexpr NumberFont ui_label_bianhua02{"bianhua02"};
inline constexpr NumberFont ui_label_clock_n{"clock_n"};
inline constexpr NumberFont ui_label_guanka_star{"guanka_star"};
inline constexpr NumberFont ui_label_jurenhua{"jurenhua"};
inline constexpr NumberFont ui_label_main_power{"main_power"};
inline constexpr NumberFont ui_label_main_res1{"main_res1"};
inline constexpr NumberFont ui_label_main_res4{"main_res4"};
inline constexpr NumberFont ui_label_main_resred{"main_resred"};
inline constexpr NumberFont ui_label_main_vip{"main_vip"};
inline constexpr NumberFont ui_label_pnumber{"plunder"};
inline constexpr NumberFont ui_label_plunder_score{"plunder_score"};
// Same font as ui_label_plunder2 below: a change to "plunder2" shows wherever either name is used.
inline constexpr NumberFont ui_label_pnumber2{"plunder2"};
inline constexpr NumberFont ui_label_plunder2{"plunder2"};
inline constexpr NumberFont ui_label_plunder2_3{"plunder2_3"};
// The key is "plunder_lose_score"; as with ui_label_pnumber, "pnumber" stands for "plunder" here.
inline constexpr NumberFont ui_label_pnumber_lose_score{"plunder_lose_score"};
inline constexpr NumberFont ui_label_role_power02{"role_power02"};
inline constexpr NumberFont ui_label_role_power03{"role_power03"};
inline constexpr NumberFont ui_label_role_power04{"role_power04"};
inline constexpr NumberFont ui_label_role_star{"role_star"};
inline constexpr NumberFont ui_label_shice{"shice"};
inline constexpr NumberFont ui_label_sjnumber01{"sjnumber01"};
inline constexpr NumberFont ui_label_sjnumber02{"sjnumber02"};
inline constexpr NumberFont ui_label_sjnumber03{"sjnumber03"};
inline constexpr NumberFont ui_label_territory{"territory"};
inline constexpr NumberFont ui_label_territory02{"territory02"};
inline constexpr NumberFont ui_label_territory03{"territory03"};
inline constexpr NumberFont ui_label_territory04{"territory04"};
inline constexpr NumberFont ui_label_territory05{"territory05"};
inline constexpr NumberFont ui_label_territory06{"territory06"};
inline constexpr NumberFont ui_label_tiejp_sj{"tiejp_sj"};
inline constexpr NumberFont ui_label_tiejp_sj02{"tiejp_sj02"};
inline constexpr NumberFont ui_label_tiejp_sj03{"tiejp_sj03"};
inline constexpr NumberFont ui_label_vip{"vip"};

// Icons that show how far they have cooled down: of skills with a dark rim, of curse items without.
inline auto ui_skill_black_line(const std::string& frame) { return SkillSprite::create(frame, true); }
// The second argument decides about the rim; otherwise both make the same kind of sprite.
inline auto ui_skill_no_line(const std::string& frame) { return SkillSprite::create(frame, false); }

// Changes the given node in place, and ui_sprite_to_normal undoes it.
inline void ui_sprite_to_gray(Node& sprite) { sprite.setGray(true); }
inline void ui_sprite_to_normal(Node& sprite) { sprite.setGray(false); }
