#pragma once

#include <functional>

// Lets the player on into the later chapters once their extra resource packs are installed, and offers to
// download those that are missing. `done` is called at most once, at once if nothing is missing.
void passPackGate(const std::function<void(bool passed)>& done);
