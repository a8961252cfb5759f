/*
 * Holds constants alone, in two groups: general sizes from 10 to 40 in steps of 2, and sizes bound
 * to one text each.
 */
#pragma once

// Names and sizes, in points, of the fonts.

inline constexpr const char* config_font_arial = "Arial";
inline constexpr const char* config_font_felt = "Marker Felt";

// The value and the number in the name must stay equal, because code that uses the constant shows
// the name alone.
inline constexpr int config_font_size_10 = 10;
inline constexpr int config_font_size_12 = 12;
inline constexpr int config_font_size_14 = 14;
inline constexpr int config_font_size_16 = 16;
inline constexpr int config_font_size_18 = 18;
inline constexpr int config_font_size_20 = 20;
inline constexpr int config_font_size_22 = 22;
inline constexpr int config_font_size_24 = 24;
inline constexpr int config_font_size_26 = 26;
inline constexpr int config_font_size_28 = 28;
inline constexpr int config_font_size_30 = 30;
inline constexpr int config_font_size_32 = 32;
inline constexpr int config_font_size_34 = 34;
inline constexpr int config_font_size_36 = 36;
inline constexpr int config_font_size_38 = 38;
inline constexpr int config_font_size_40 = 40;

// Equal values here are separate choices: 18 occurs twice, and either can change without moving
// the other.
inline constexpr int size_main_nickname = 18;
inline constexpr int size_main_huntvalue = 12;
inline constexpr int size_main_mailnum = 16;
inline constexpr int font_worldmap_title = 20;
inline constexpr int font_worldmap_subtitle = 18;
