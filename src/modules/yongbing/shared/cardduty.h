#pragma once

#include <functional>

// A card serves in one place at a time: in the copy team, or as the guard of the fortress.

// Calls `go` at once for a free card, and for one on duty if the player agrees to move it.
void confirmNewDuty(int uid, const std::function<void()>& go);

// Empties the card's place in the hero's record, without waiting for the server.
void relieveOfDuty(int uid);
