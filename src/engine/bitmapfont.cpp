/*
 * Loads a bitmap font from a text description and answers for its glyphs, advances and kernings.
 * load() goes through the lines once, letting Fields split each into names and values, and fills
 * the font's maps; the other methods just look things up there. Since a character uses what came
 * before it, the common line and the page lines must precede the char lines.
 */
#include "engine/bitmapfont.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <sstream>

#include "engine/files.h"
#include "engine/log.h"

namespace {

// The fields of a line such as: char id=48 x=2 width=17 letter="0"
class Fields {
 public:
  // Keeps views into the line, so the line must outlive the object. A closing quote is left in the
  // rest, where the search for the blank before the next name skips it.
  explicit Fields(std::string_view line) {
    while (true) {
      const std::size_t equals = line.find('=');
      if (equals == std::string_view::npos) return;
      const std::size_t start = line.find_last_of(" \t", equals) + 1;  // 0 without a blank
      const std::string_view name = line.substr(start, equals - start);
      line.remove_prefix(equals + 1);
      const bool quoted = line.starts_with('"');
      if (quoted) line.remove_prefix(1);
      const std::size_t end = std::min(line.find_first_of(quoted ? "\"" : " \t\r"), line.size());
      values_[name] = line.substr(0, end);
      line.remove_prefix(end);
    }
  }

  std::string text(std::string_view name) const {
    const auto value = values_.find(name);
    return value == values_.end() ? std::string() : std::string(value->second);
  }

  // In pixels; 0 for nonsense.
  float number(std::string_view name) const {
    const std::string value = text(name);
    int number = 0;
    // Leaves 0 when no digits are found, and stops at the first other character: "3,4" gives 3.
    std::from_chars(value.data(), value.data() + value.size(), number);
    return number > -100'000 && number < 100'000 ? static_cast<float>(number) : 0;
  }

  // A negative number becomes 0, as converting it to an unsigned type would be undefined.
  char32_t character(std::string_view name) const {
    return static_cast<char32_t>(std::max(0.0F, number(name)));
  }

 private:
  std::map<std::string_view, std::string_view> values_;
};

// The left character fills the upper 32 bits, so "AV" and "VA" have different keys.
std::uint64_t pair(char32_t left, char32_t right) { return std::uint64_t{left} << 32 | right; }

}  // namespace

std::shared_ptr<BitmapFont> BitmapFont::load(const std::string& file) {
  auto font = std::make_shared<BitmapFont>();
  // Pages lie beside the font file; without a slash rfind() + 1 wraps to 0 and the folder is
  // empty.
  const std::string folder = file.substr(0, file.rfind('/') + 1);
  std::map<float, std::shared_ptr<Texture>> pages;
  std::istringstream lines(files->read(file).value_or(""));
  for (std::string line; std::getline(lines, line);) {
    const Fields fields(line);
    const auto number = [&fields](std::string_view name) { return fields.number(name); };
    if (line.starts_with("common ")) {
      font->lineHeight = number("lineHeight");
      font->ascent = number("base");
    } else if (line.starts_with("page ")) {
      pages[number("id")] = textures->get(folder + fields.text("file"));
    } else if (line.starts_with("char ")) {
      const auto page = pages.find(number("page"));
      if (page == pages.end()) continue;
      const Rect part{number("x"), number("y"), number("width"), number("height")};
      // Turns an offset down from the line's top into a height above the baseline: base 26,
      // yoffset 6 and height 25 put the lower edge at -5, below the baseline.
      const Rect box{number("xoffset"), font->ascent - number("yoffset") - part.height, part.width,
                     part.height};
      // A blank such as the space has no picture but still moves the pen on.
      const bool blank = part.width <= 0 || part.height <= 0;
      font->entries_[fields.character("id")] = {blank ? Glyph{} : Glyph{page->second, part, box},
                                                number("xadvance")};
    } else if (line.starts_with("kerning ")) {
      font->kernings_[pair(fields.character("first"), fields.character("second"))] = number("amount");
    }
  }
  // A file that can't be read counts as empty text and so ends as null too.
  if (!font->entries_.empty() && font->lineHeight > 0) return font;
  logLine("no good font: " + file);
  return nullptr;
}

float BitmapFont::advance(char32_t character) {
  const auto entry = entries_.find(character);
  return entry == entries_.end() ? 0 : entry->second.advance;
}

float BitmapFont::kerning(char32_t left, char32_t right) const {
  if (kernings_.empty()) return 0;
  const auto kerning = kernings_.find(pair(left, right));
  return kerning == kernings_.end() ? 0 : kerning->second;
}

// The size asked for plays no part: the pictures exist in one size.
Glyph BitmapFont::glyph(char32_t character, float) {
  const auto entry = entries_.find(character);
  return entry == entries_.end() ? Glyph{} : entry->second.glyph;
}
