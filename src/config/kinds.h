#pragma once

// The kinds of things that records and messages tell apart by a number.

// Copies.
inline constexpr int TYPE_MAP_NORMAL = 1;
inline constexpr int TYPE_MAP_ADVANCED = 2;
inline constexpr int TYPE_MAP_DEVIL = 3;
inline constexpr int TYPE_MAP_REWARD = 4;
inline constexpr int TYPE_MAP_MYSTERY = 5;

// Battles, and the teams that are deployed for them.
inline constexpr int TYPE_COPY_NORMAL = 1;
inline constexpr int TYPE_COYP_PLUNDER = 2;
inline constexpr int TYPE_COPY_ARENA = 3;

// What ends a part of a copy.
inline constexpr int TYPE_COPY_CLEAR_COMPAT = 1;  // a win within the time
inline constexpr int TYPE_COPY_CLEAR_LIVE = 2;    // the hero survives the time
inline constexpr int TYPE_COPY_CLEAR_BOSS = 3;    // the boss has fallen
inline constexpr int TYPE_COPY_CLEAR_NORMAL = 4;  // all monsters have fallen

// Equipment, and the slots that it is worn in.
inline constexpr int TYPE_EQUIP_WEAPON = 1;
inline constexpr int TYPE_EQUIP_HELMET = 2;
inline constexpr int TYPE_EQUIP_CLOTH = 3;
inline constexpr int TYPE_EQUIP_ACCESSORIES = 4;
inline constexpr int TYPE_EQUIP_SHOES = 5;

// The parts of a hero's combat power.
inline constexpr int POWER_ALLEQUIP = 1;
inline constexpr int POWER_ALLGEM = 2;
inline constexpr int POWER_ALLSKILL = 3;
inline constexpr int POWER_ALLENCHANT = 4;
inline constexpr int POWER_ALLMERCENARY = 5;
inline constexpr int POWER_ALLEQUIP_BASE = 6;

// The number in the names of a mercenary's portraits: the material cards share those of the first of them.
constexpr int mercenaryPicture(int kind) { return kind > 1036 && kind <= 1040 ? 1036 : kind; }
