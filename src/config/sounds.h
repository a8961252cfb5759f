/*
 * Gives names to the numbers by which code asks for a sound, so that a row can be exchanged in one
 * place. Music, interface sounds and battle sounds are plain constants. Where the sound depends on
 * the character, an array holds the choices: two lists of hurt sounds and a list of pairs from
 * figure to roar.
 */
#pragma once

#include <array>
#include <string_view>
#include <utility>

// Ids of rows in the table of sounds.

// Background music.
inline constexpr int BACKGROUND_MUSIC_LOGIN = 5001;
inline constexpr int BACKGROUND_MUSIC_MANOR = 5002;
inline constexpr int BACKGROUND_MUSIC_DEFENCE = 5003;
inline constexpr int BACKGROUND_MUSIC_FIGHTING = 5004;
// Shares row 5004 with the fighting music, so a new value there changes both.
inline constexpr int BACKGROUND_MUSIC_PLUNDER = BACKGROUND_MUSIC_FIGHTING;
inline constexpr int BACKGROUND_MUSIC_LOGO = 5006;  // played once, as an effect

// Taps, collected goods, finished works.
inline constexpr int SOUND_FUNCTION_CLICK = 1001;
inline constexpr int SOUND_COMMON_CLICK = 1002;
inline constexpr int SOUND_EXPAND_MENU = 1003;
inline constexpr int SOUND_EXIT_GAME = 1004;
inline constexpr int SOUND_TOWN_CLICK = 1005;
inline constexpr int SOUND_SILVER_COLLECT = 1006;
inline constexpr int SOUND_JEWEL_COLLECT = 1007;
inline constexpr int SOUND_ELEMENT_COLLECT = 1008;
inline constexpr int SOUND_BUILDING_FINISH = 1009;
inline constexpr int SOUND_ADVANCE = 1010;
inline constexpr int SOUND_DEFENCE1 = 1011;
inline constexpr int SOUND_DEFENCE2 = 1012;
inline constexpr int SOUND_DEFENCE3 = 1013;
inline constexpr int SOUND_LOADING = 1014;
inline constexpr int SOUND_FLOP = 1015;
inline constexpr int SOUND_STAR = 1016;
inline constexpr int SOUND_WIN = 1017;
inline constexpr int SOUND_PICKUP = 1018;

// Battle.
inline constexpr int SOUND_ACTION_DASH = 2001;
inline constexpr int SOUND_ACTION_JUMP = 2002;
inline constexpr int SOUND_ACTION_MOVE = 2003;
// The ids just below this one, 2036 to 2041, belong to the hurt sounds further down.
inline constexpr int SOUND_LIGHTNING = 2042;
inline constexpr int SOUND_ACTION_KORRIN_MOVE = 3046;
inline constexpr int SOUND_ACTION_DEATH = 3047;
inline constexpr int SOUND_ROAR_KORRIN_LI = 3048;
// The roars are not numbered in the order of the figures: monster_2009 has 3050 and monster_2010
// has 3049. Take the id from the pairs below instead of computing it from the figure's number.
inline constexpr int SOUND_ROAR_KORRIN_KAI = 3049;
inline constexpr int SOUND_ROAR_KORRIN_ZHI = 3050;
inline constexpr int SOUND_ROAR_KORRIN_MO = 3051;

// One of the three is heard when the player's own hero is hit.
inline constexpr std::array SOUND_ACTION_MALE_HURT{2036, 2037, 2038};
// The array's length follows from its initialisers, so a random pick should use size() and not a
// fixed 3.
inline constexpr std::array SOUND_ACTION_FEMALE_HURT{2039, 2040, 2041};

// The roar of an awakened form, by its figure.
inline constexpr std::array SOUND_ROAR_KORRIN_MAP{
    std::pair<std::string_view, int>{"monster_2008", SOUND_ROAR_KORRIN_LI},
    std::pair<std::string_view, int>{"monster_2009", SOUND_ROAR_KORRIN_ZHI},
    std::pair<std::string_view, int>{"monster_2010", SOUND_ROAR_KORRIN_KAI},
    std::pair<std::string_view, int>{"monster_2011", SOUND_ROAR_KORRIN_MO},
};
