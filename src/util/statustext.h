#pragma once

#include <string>

// What a player reads when the game server refuses something with this code.
std::string statusText(int code);
