/*
 * Converts between UTF-8 bytes and code points. Decoding checks every sequence for its length,
 * shortest form and range, and puts a mark in place of a byte that fails, so damaged text never
 * stops it. Encoding chooses the number of bytes by the size of the code point.
 */
#include "engine/utf8.h"

#include <bit>
#include <cstddef>
#include <cstdint>

std::u32string characters(std::string_view text) {
  constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};  // that needs this many bytes
  std::u32string found;
  found.reserve(text.size());
  for (std::size_t i = 0; i < text.size();) {
    const auto first = static_cast<std::uint8_t>(text[i]);
    if (first < 0x80) {
      found.push_back(first);
      ++i;
      continue;
    }
    // The leading one bits tell the length: 0xE2 has three. A stray continuation byte has one and
    // is turned down below.
    const auto bytes = static_cast<std::size_t>(std::countl_one(first));
    char32_t c = first & (0xFF >> (bytes + 1));
    std::size_t seen = 1;
    for (; seen < bytes && i + seen < text.size() && (text[i + seen] & 0xC0) == 0x80; ++seen) {
      c = c << 6 | (text[i + seen] & 0x3F);
    }
    // The length is tested first because it is the index into `least`. That table rejects overlong
    // forms, such as C0 80 for 0; the last test rejects surrogates.
    const bool good = bytes >= 2 && bytes <= 4 && seen == bytes && c >= least[bytes] && c <= 0x10FFFF &&
                      (c < 0xD800 || c > 0xDFFF);
    found.push_back(good ? c : U'\uFFFD');
    // After a failure only one byte is skipped, so a good character right behind a broken one is
    // still found.
    i += good ? bytes : 1;
  }
  return found;
}

std::string utf8(std::u32string_view characters) {
  std::string text;
  for (const char32_t c : characters) {
    if (c < 0x80) {
      text.push_back(static_cast<char>(c));
      continue;
    }
    const int more = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;  // bytes after the first
    // The cast keeps the low byte, which holds the length bits and the top bits of c. 0x20AC has
    // two more bytes and becomes E2 82 AC.
    text.push_back(static_cast<char>(0xFF00 >> (more + 1) | c >> (6 * more)));
    for (int i = more - 1; i >= 0; --i) text.push_back(static_cast<char>(0x80 | (c >> (6 * i) & 0x3F)));
  }
  return text;
}
