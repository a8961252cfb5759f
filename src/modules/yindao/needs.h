#pragma once

#include "data/guide.h"

// What a lesson takes from the player: coins for an upgrade, an action point for a site. A lesson is all
// steps with the same `roll_back`.

// Whether the player has all that the next of the lesson's steps to take something takes, from `step` on, and
// the server has given what it gives for that.
bool hasNeeds(const data::GuideRow& step);

// The step before the lesson. The server gives what the lesson needs when that is reported.
inline int stepBefore(const data::GuideRow& step) { return step.roll_back - 1; }
