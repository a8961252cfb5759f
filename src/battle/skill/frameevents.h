#pragma once

#include <string_view>

class Character;

// Answers the frame events that belong to skills and to thrown attacks. False for any other.
bool skillFrameEvent(Character& character, std::string_view name);

// Whether an event of this name runs the frameFunc of the present skill.
bool runsFrameFunc(std::string_view name);
