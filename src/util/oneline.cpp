/*
 * Shortens and flattens a text by whole characters, so that no UTF-8 sequence is cut apart.
 */
#include "util/oneline.h"

#include <algorithm>

#include "engine/utf8.h"

std::string oneLine(std::string_view text, std::size_t most) {
  std::u32string line = characters(text);
  // The ellipsis takes one of the places: with 8, seven characters stay. `most` must be at least
  // 1.
  if (line.size() > most) line = line.substr(0, most - 1) + U'…';
  std::ranges::replace_if(
      line, [](char32_t character) { return character < U' '; }, U' ');
  return utf8(line);
}
