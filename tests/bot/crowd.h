#pragma once

#include "data/copy.h"

// The place of a copy where most monsters come at once: those that notice the hero from there.
struct Crowd {
  int sub = 1;
  float x = 0;
  int monsters = 0;
};
Crowd largestCrowd(const data::CopyRow& copy);

enum class Thumb { taps, holds };

// A hero as the power guide advises stands in the midst of the crowd and does nothing but strike, without
// turning round. Answers the longest time between two blows, in seconds. His hit points never end.
double longestWait(const data::CopyRow& copy, const Crowd& crowd, int hero_id, Thumb thumb);

enum class Escape { sprint, jump };

// The same hero, struck in the midst of the crowd, wants to get away by this button. Answers how long it
// takes him to be out of reach of where he stood, in seconds.
double timeToEscape(const data::CopyRow& copy, const Crowd& crowd, int hero_id, Escape escape);
