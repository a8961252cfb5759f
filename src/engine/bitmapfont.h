#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/font.h"

// A font whose characters are pictures, described by a text file ".fnt" beside them.
class BitmapFont : public Font {
 public:
  // Nothing, and a log line, for a file without any good character.
  static std::shared_ptr<BitmapFont> load(const std::string& file);

  float advance(char32_t character) override;
  float kerning(char32_t left, char32_t right) const override;
  Glyph glyph(char32_t character, float pixelsPerPoint) override;

 private:
  struct Entry {
    Glyph glyph;
    float advance = 0;
  };

  std::unordered_map<char32_t, Entry> entries_;
  std::unordered_map<std::uint64_t, float> kernings_;
};
