#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>

#include "engine/geometry.h"
#include "engine/texture.h"
#include "engine/the.h"

// A character ready to be drawn. Blanks have no texture.
struct Glyph {
  std::shared_ptr<Texture> texture;
  Rect part;  // of the texture, in pixels from its top left corner
  Rect box;   // in points, from where the pen stands on the base line
};

// A font at one size. Its measures are in points and don't depend on the screen.
class Font {
 public:
  virtual ~Font() = default;

  virtual float advance(char32_t character) = 0;
  virtual float kerning(char32_t, char32_t) const { return 0; }
  virtual Glyph glyph(char32_t character, float pixelsPerPoint) = 0;

  float lineHeight = 0, ascent = 0;  // from the line's top to its base line
};

class Typeface;

// All fonts by name. A name that ends in ".fnt" is a bitmap font, whose size lies in its picture. Any other
// name means the one text font, which has Chinese characters; with "Bold" in it, it comes out bold.
class Fonts {
 public:
  // `file` replaces the text font that ships or that the system has.
  explicit Fonts(std::string file = {});
  ~Fonts();

  std::shared_ptr<Font> get(const std::string& name, float size);

 private:
  std::string file_;
  std::shared_ptr<Typeface> typeface_;  // opened for the first text
  std::map<std::pair<std::string, float>, std::shared_ptr<Font>> fonts_;
};

inline constexpr The<Fonts> fonts;
