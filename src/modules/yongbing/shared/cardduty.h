#pragma once

#include <functional>

// A card serves in one place at a time: in the copy team, or as the guard of the fortress.

// Calls `go` at once for a free card, and for one on duty if the player agrees to move it.
void confirmNewDuty(int uid, const std::function<void()>& go);

// Empties the card's place on the hero's record, ahead of the server's word.
void relieveOfDuty(int uid);
