#pragma once

#include "battle/press.h"

class Character;

// What an input does in each action state, the same for the player and the AI. A press that cannot act at
// once waits in the character's node, which offers it back when the running action lets another follow.
namespace PreEnter_Module {

void input(Character& character, const Press& press);
bool PreEnterState(Character& character, const Press& waiting);  // true when it started a new action

// The giant walks like anybody else, and its buttons cast its four skills.
void GaintInput(Character& giant, const Press& press);

void BossSkillFunc(Character& boss);  // one of three attacks at random, for "monster_2001" alone

}  // namespace PreEnter_Module
