#pragma once

#include "engine/geometry.h"

// Where things stand in the map of a battle.
inline constexpr int ORDER_LAYER_BACKGROUND = 1;
inline constexpr int ORDER_LAYER_MIDDLE = 2;
inline constexpr int ORDER_LAYER_CHARACTER = 3;
inline constexpr int ORDER_OBJECT_MONSTER = 9994;
inline constexpr int ORDER_OBJECT_SPIRIT = 9995;
inline constexpr int ORDER_OBJECT_MERCENARY = 9996;
inline constexpr int ORDER_OBJECT_HERO = 9997;
inline constexpr int ORDER_LAYER_FRONT = 9998;
inline constexpr int ORDER_OBJECT_UI = 9999;
inline constexpr int ORDER_OBJECT_MAX = 10000;

// Tags of its nodes.
inline constexpr int BOSS_TAG = 100;
inline constexpr int HERO_TAG = 101;
inline constexpr int MONSTER_TAG = 102;
inline constexpr int REFRESH_TAG = 103;  // what came after the battle began: monsters, loot

// Buttons of the input pad.
inline constexpr int kTagButtonA = 1;  // attack
inline constexpr int kTagButtonB = 2;  // jump
inline constexpr int kTagButtonC = 3;  // sprint

// The name of a battle map: copy, copy again, part of the copy.
inline constexpr const char* MAP_PATH = "protected.map.%s.%s_%s";

// How far a layer moves when the camera moves by one.
inline constexpr float LAYER_SPEED_FRONT_X = 1.2F, LAYER_SPEED_FRONT_Y = 1;
inline constexpr float LAYER_SPEED_NORMAL_X = 1, LAYER_SPEED_NORMAL_Y = 1;
inline constexpr float LAYER_SPEED_MIDDLE_FRONT_X = 0.8F, LAYER_SPEED_MIDDLE_FRONT_Y = 0.8F;
inline constexpr float LAYER_SPEED_MIDDLE_X = 0.3F, LAYER_SPEED_MIDDLE_Y = 0.5F;
inline constexpr float LAYER_SPEED_BACKGROUND_X = 0.2F, LAYER_SPEED_BACKGROUND_Y = 0.4F;

inline constexpr int COMBO_ACTIVE_TIME = 2;  // seconds in which the next hit continues a combo
inline constexpr int HEIGHT_HERO = 80;       // how far a brick's body reaches below the brick

// Where the number of a damage done at `place` appears: up to 40 points beside it, so that many stay
// readable.
Point Damage_Get_Position(Point place);
