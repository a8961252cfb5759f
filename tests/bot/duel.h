#pragma once

#include "valueobject/juese_vo.h"

struct DuelResult {
  bool ended = false;  // within ten minutes
  bool won = false;
  double seconds = 0, health = 0;
};

// An arena fight as players see it, both heroes steered by the AI scripts of their classes.
DuelResult playDuel(const Vo_Juese_Class& own, const Vo_Juese_Class& rival);

// The same between two classes, seeded by the turn. Every turn has another pair.
struct ClassDuel {
  static constexpr int kClasses = 4, kPairs = kClasses * (kClasses - 1);

  explicit ClassDuel(int turn);  // of equal power, at another level from 10 to 60 every twelve turns
  ClassDuel(int turn, int level, double stronger);  // the rival has so many times the power
  int winner() const { return result.won ? own : rival; }

  int own, rival;  // from 0
  DuelResult result;
};
