#pragma once

#include <string>
#include <vector>

#include "engine/font.h"
#include "engine/geometry.h"

enum class Align { left, center, right };
enum class VAlign { top, center, bottom };

// Where the characters of a text stand.
struct TextLayout {
  struct Place {
    char32_t character;
    Point pen;  // on the base line, from the lower left corner of the box
  };

  // A box of width 0 is as wide as its longest line, with all lines on the left; one of height 0 is as high
  // as its lines. Lines that find no room in the height are left out, but never the first.
  TextLayout(const std::u32string& text, Font& font, Size box, Align align, VAlign valign);

  std::vector<Place> places;
  Size size;
};
