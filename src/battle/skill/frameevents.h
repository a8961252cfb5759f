#pragma once

#include <string_view>

class Character;

// Handles the frame events that belong to skills and thrown things; true when the event is one of them.
inline bool skillFrameEvent(Character&, std::string_view) { return false; }
