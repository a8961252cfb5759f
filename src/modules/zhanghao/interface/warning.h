#pragma once

#include <string>

// Tells the player what keeps him from the game, above all that he may be about to fill in or choose.
void warn(const std::string& text);
