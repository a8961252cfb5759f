/*
 * Breaks a text into lines that fit a box and gives each character its pen position. The
 * constructor lets breakLines() cut the text into ranges with their widths, drops lines the height
 * can't hold, settles the size, then walks the remaining lines from the top down. Both passes ask
 * the font for the same advances and kernings, so measured widths agree with where characters
 * land.
 */
#include "engine/textlayout.h"

#include <algorithm>
#include <string_view>

namespace {

struct Line {
  std::size_t begin, end;
  float width;
};

// Chinese breaks between any two characters, except that these never begin or end a line.
constexpr std::u32string_view kNeverFirst = U"，。、；：？！）》〉」』】〕］｝”’…—～·％,.;:?!)]}%";
constexpr std::u32string_view kNeverLast = U"（《〈「『【〔［｛“‘([{";

bool mayBreak(char32_t left, char32_t right) {
  const auto chinese = [](char32_t c) { return c >= 0x2E80 || (c >= 0x2014 && c <= 0x2026); };
  // Asked before the blank on the left, so a run of blanks stays whole and the break falls after
  // its last one.
  if (right == U' ') return false;  // blanks hang over the edge
  if (left == U' ' || left == U'-') return true;
  return (chinese(left) || chinese(right)) && kNeverFirst.find(right) == kNeverFirst.npos &&
         kNeverLast.find(left) == kNeverLast.npos;
}

std::vector<Line> breakLines(const std::u32string& text, Font& font, float width) {
  std::vector<Line> lines;
  Line line{0, 0, 0};
  // As long as it is empty, the line has had no place to break.
  Line safe = line;  // up to the last place where it may break
  const auto finish = [&](const Line& done, std::size_t skipped = 0) {
    lines.push_back(done);
    line = safe = {done.end + skipped, done.end + skipped, 0};
  };
  while (line.end < text.size()) {
    const char32_t c = text[line.end];
    if (c == U'\n') {
      finish(line, 1);
      continue;
    }
    if (line.end > line.begin && mayBreak(text[line.end - 1], c)) safe = line;
    float advance = font.advance(c);
    if (line.end > line.begin) advance += font.kerning(text[line.end - 1], c);
    // The hundredth absorbs rounding, so a text still fits a box of exactly its own measured
    // width.
    const bool full = width > 0 && line.width + advance > width + 0.01F;
    if (full && line.end > line.begin && c != U' ') {
      // Nothing is consumed here: what follows the break is measured again. With 10 a character
      // and width 40, "ab cd" overflows at d, ends its first line after the blank and goes on at
      // c.
      finish(safe.end > safe.begin ? safe : line);  // a word longer than a line is cut
      continue;
    }
    line.width += advance;
    ++line.end;
  }
  // Added even when empty, so an empty text has one line and a final line feed opens another.
  lines.push_back(line);
  for (Line& l : lines) {
    // Blanks at the end would otherwise shift centred and right-aligned lines.
    for (; l.end > l.begin && text[l.end - 1] == U' ' && width > 0; --l.end) l.width -= font.advance(U' ');
  }
  return lines;
}

}  // namespace

TextLayout::TextLayout(const std::u32string& text, Font& font, Size box, Align align, VAlign valign) {
  std::vector<Line> lines = breakLines(text, font, box.width);
  if (box.height > 0) {
    // Rounds to the nearest count, so a line shows once half of it fits: 50 over a line height of
    // 20 gives 3, 45 gives 2.
    const auto room = static_cast<std::size_t>(std::max(1.0F, box.height / font.lineHeight + 0.5F));
    lines.resize(std::min(lines.size(), room));
  }
  const float height = static_cast<float>(lines.size()) * font.lineHeight;
  size = {box.width, box.height > 0 ? box.height : height};
  if (box.width <= 0) {
    for (const Line& line : lines) size.width = std::max(size.width, line.width);
  }

  const float above = valign == VAlign::top ? 0 : valign == VAlign::center ? 0.5F : 1;
  const float before = box.width <= 0 || align == Align::left ? 0 : align == Align::center ? 0.5F : 1;
  Point pen{0, size.height - (size.height - height) * above - font.ascent};
  places.reserve(text.size());
  for (const Line& line : lines) {
    pen.x = (size.width - line.width) * before;
    for (std::size_t i = line.begin; i < line.end; ++i) {
      if (i > line.begin) pen.x += font.kerning(text[i - 1], text[i]);
      places.push_back({text[i], pen});
      pen.x += font.advance(text[i]);
    }
    pen.y -= font.lineHeight;
  }
}
