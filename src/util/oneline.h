#pragma once

#include <string>
#include <string_view>

inline constexpr std::size_t kShownNick = 8;  // characters; an honest server allows fewer

// Makes what somebody else wrote safe for a layout: line breaks become blanks, and beyond `most` characters
// it ends in an ellipsis.
std::string oneLine(std::string_view text, std::size_t most);
