#pragma once

class Character;

enum BuffMode { MODE_BUFF_STONE = 1, MODE_BUFF_FROZEN, MODE_BUFF_POSION };

// The buffs of an earlier design, which no battle uses. Unlike those of buff.h, they add up. `damage` is that
// of poison, at once and then every second.
void newBuff(Character* father, Character& target, BuffMode mode, double damage = 0);
