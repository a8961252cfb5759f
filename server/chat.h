#pragma once

#include <string>

// Shows a line to all players who are online, in the chat and in the marquee.
void announce(const std::string& text);
