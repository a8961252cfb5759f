#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "engine/font.h"

// The file of the text font, and the pages on which its drawn characters collect for all sizes.
class Typeface {
 public:
  explicit Typeface(const std::string& path);
  ~Typeface();

  bool isGood() const;  // if not, each character is a hollow box

  // In shares of the font's size.
  float advance(char32_t character);
  float lineHeight() const;
  float ascent() const;

  // `pixels` is the font's size on the screen. The box is in pixels.
  Glyph draw(char32_t character, float pixels, bool bold);

  // Grows when the pages were full and started again. What is still shown keeps the old ones.
  int edition() const { return edition_; }

 private:
  struct Library;

  Image paint(char32_t character, float pixels, bool bold, Rect& box);
  Glyph store(Image image, const Rect& box);

  std::unique_ptr<Library> library_;
  std::unordered_map<char32_t, float> advances_;

  std::shared_ptr<Texture> page_;
  int x_ = 0, y_ = 0, rowHeight_ = 0;  // where the next character goes
  int pages_ = 0, edition_ = 0;
};

class TextFont : public Font {
 public:
  TextFont(std::shared_ptr<Typeface> typeface, float size, bool bold);

  float advance(char32_t character) override { return typeface_->advance(character) * size_; }
  Glyph glyph(char32_t character, float pixelsPerPoint) override;

 private:
  std::shared_ptr<Typeface> typeface_;
  float size_;
  bool bold_;
  std::unordered_map<std::uint64_t, Glyph> glyphs_;  // by character and size on the screen, of this edition
  int edition_ = 0;
};

// Whether the text font that the next start will use can be read; an update may have brought it just now.
bool isShippedFontGood();
