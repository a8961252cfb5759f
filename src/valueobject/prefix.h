#pragma once

#include <string>

// The word for how well a piece of equipment or a stone is made, 1 to 5; a blank for any other.
std::string GetEquipPrefix(int prefix);
