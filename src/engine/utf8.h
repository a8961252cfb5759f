#pragma once

#include <string>
#include <string_view>

// Texts are UTF-8; these are for places that look at single characters. A broken byte counts as one U+FFFD.
std::u32string characters(std::string_view text);
std::string utf8(std::u32string_view characters);
