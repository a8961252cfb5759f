#pragma once

#include <cstdint>
#include <string>

// A tenth of a second of silence, as a WAV file whatever its name says.
inline std::string silence() {
  constexpr std::uint32_t rate = 8000, bytes = rate / 10;
  const auto number = [](std::uint32_t value, int size) {
    std::string text;
    for (int i = 0; i < size; ++i) text.push_back(static_cast<char>(value >> (8 * i)));
    return text;
  };
  return "RIFF" + number(36 + bytes, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) +
         number(rate, 4) + number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(bytes, 4) +
         std::string(bytes, '\x80');
}
