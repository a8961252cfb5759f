#pragma once

#include <string>

// Tells the player why he cannot enter the game, above any open dialog.
void warn(const std::string& text);
