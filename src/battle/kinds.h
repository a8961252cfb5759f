#pragma once

// The sides and kinds of characters.

enum CharacterType {
  TYPE_CHARACTER_HERO = 1,
  TYPE_CHARACTER_MERCENARY,
  TYPE_CHARACTER_MONSTER,
  TYPE_CHARACTER_SPIRIT,  // the fairy
  TYPE_CHARACTER_BUILDING,
  TYPE_CHARACTER_BEAST,  // guards a fortress
};

enum CharacterSide { SIDE_CHAR_PRO = 1, SIDE_CHAR_CON = 2 };  // the player's, the enemy's

constexpr CharacterSide otherSide(CharacterSide side) {
  return side == SIDE_CHAR_PRO ? SIDE_CHAR_CON : SIDE_CHAR_PRO;
}

enum AttackType { TYPE_ATTACK_NONE, TYPE_ATTACK_NORMAL, TYPE_ATTACK_SKILL };

// Where a character is, as AI scripts ask for it.
inline constexpr int POSITION_FLOOR = 1;
inline constexpr int POSITION_SKY = 2;
