#pragma once

#include "data/buff.h"
#include "engine/weak.h"
#include "formula/effect.h"

class Character;
class Node;

// Puts the buff of that row of buff_base on `target`, in the place of the one that it has, if the buff's
// chance allows. An unknown id and a level below 0 do nothing. `father` is credited when poison kills.
void SetBuff(Character& target, Character* father, int buffId, int level);

// A timed condition of one character: frozen, poisoned, stunned, enraged, invisible, revealed or unstoppable.
// The abilities that it takes away return when its time is over, even if another buff has replaced it by
// then.
class Buff {
 public:
  Buff(const data::BuffRow& config, int level, Character& target, Character* father);

  const data::BuffRow& config;
  const formula::BuffParam param;

  void Occur();
  void update(double seconds);
  void Remove();

  static bool isType(std::string_view type) { return kindOf(type); }

 private:
  struct Kind;

  static const Kind* kindOf(std::string_view type);  // null for an unknown one

  void placeEffect();
  void freeze();
  void stun();
  void enrage();
  void standFirm();
  void vanish();
  void reveal();
  void poison();

  const Kind* kind_;

  Character& target_;
  Character* father_;
  Weak<Node> effect_;
  double currentTime_ = 0, rage_ = 0;
};
