/*
 * Turns characters into pictures with FreeType and packs them into shared texture pages.
 * TextFont::glyph looks in its own cache first, by character and pixel size, and otherwise has
 * Typeface::draw paint the character and store it on the current page. When the pages of an
 * edition are used up the typeface begins another, and each TextFont empties its cache on its next
 * call. Metrics are kept as shares of the font size, so they serve all sizes.
 */
#include "engine/textfont.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_OUTLINE_H

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/log.h"

namespace {

constexpr int kPageSide = 1024;  // pixels; about 2000 characters of a usual size
constexpr int kMostPages = 8;    // of an edition
constexpr float kLargest = 500;  // pixels; larger characters are drawn at this size and stretched

// Characters that draw nothing. If the font lacks one, it gets no advance either, rather than a
// hollow box.
bool isBlank(char32_t c) {
  return c <= U' ' || (c >= 0x7F && c <= 0xA0) || c == U'\u3000' || (c >= 0x2000 && c <= 0x200F) ||
         (c >= 0xFE00 && c <= 0xFE0F) || c == 0xFEFF;
}

// Stands for a character that no font has.
Image hollowBox(int width, int height) {
  Image image = Image::blank(width, height, {255, 255, 255, 255});
  for (int y = 1; y < height - 1; ++y) {
    const auto row = image.pixels.begin() + static_cast<std::ptrdiff_t>(y) * width * 4;
    // Four bytes make a pixel. In a box 5 wide, pixels 1 to 3 of each inner row are cleared, which
    // leaves a frame one pixel thick.
    std::fill(row + 4, row + static_cast<std::ptrdiff_t>(width - 1) * 4, std::uint8_t{0});
  }
  return image;
}

}  // namespace

struct Typeface::Library {
  FT_Library library = nullptr;
  FT_Face face = nullptr;  // none when the file is no good

  // The face belongs to the library, so it has to go first.
  ~Library() {
    if (face) FT_Done_Face(face);
    if (library) FT_Done_FreeType(library);
  }
  // Needs a face, which callers check. With 2048 units to the em, 1024 units are 0.5.
  float share(long units) const { return static_cast<float>(units) / static_cast<float>(face->units_per_EM); }
};

Typeface::Typeface(const std::string& path) : library_(std::make_unique<Library>()) {
  FT_Init_FreeType(&library_->library);
  if (FT_New_Face(library_->library, path.c_str(), 0, &library_->face) == 0) {
    const FT_Face face = library_->face;
    // share() divides by units_per_EM, so a face without a usable value is refused, as is one that
    // has no outlines.
    if (FT_IS_SCALABLE(face) && face->units_per_EM > 0 && face->height > 0) return;
    FT_Done_Face(std::exchange(library_->face, nullptr));
  }
  logLine("no text font: " + path);
}

Typeface::~Typeface() = default;

bool Typeface::isGood() const { return library_->face; }

float Typeface::lineHeight() const { return library_->face ? library_->share(library_->face->height) : 1.2F; }

float Typeface::ascent() const { return library_->face ? library_->share(library_->face->ascender) : 0.95F; }

// The font lists the Roman numeral five, but has nothing to draw for it.
static unsigned glyphIndex(FT_Face face, char32_t character) {
  return face ? FT_Get_Char_Index(face, character == U'Ⅴ' ? U'V' : character) : 0;
}

float Typeface::advance(char32_t character) {
  const auto [entry, fresh] = advances_.try_emplace(character);
  if (!fresh) return entry->second;
  const FT_Face face = library_->face;
  const unsigned index = glyphIndex(face, character);
  FT_Fixed units = 0;
  // Unscaled units make the result independent of size, so one entry for each character is enough.
  if (index && FT_Get_Advance(face, index, FT_LOAD_NO_SCALE, &units) == 0) {
    entry->second = library_->share(units);
  } else if (!isBlank(character)) {
    // A guess for characters that the font lacks: 0.6 of the size below U+1100, and a full square
    // from there on.
    entry->second = character < 0x1100 ? 0.6F : 1;
  }
  return entry->second;
}

Glyph Typeface::draw(char32_t character, float pixels, bool bold) {
  if (isBlank(character)) return {};
  Rect box;
  Image image = paint(character, pixels, bold, box);
  return image.width > 0 && image.height > 0 ? store(std::move(image), box) : Glyph{};
}

Image Typeface::paint(char32_t character, float pixels, bool bold, Rect& box) {
  const FT_Face face = library_->face;
  const unsigned index = glyphIndex(face, character);
  // FreeType takes sizes in 64ths of a point, and at 72 dots an inch a point is a pixel. Bitmaps
  // built into the font are passed over, as the bold step needs an outline.
  if (!index || FT_Set_Char_Size(face, 0, std::lround(pixels * 64), 72, 72) != 0 ||
      FT_Load_Glyph(face, index, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) != 0) {
    // At least 3 pixels, so that the frame has a hole. At 20 pixels a missing Latin letter, with
    // advance 0.6, gets a box 9 wide.
    const int width = std::max(3, static_cast<int>(pixels * advance(character) * 0.8F));
    const int height = std::max(3, static_cast<int>(pixels * 0.7F));
    box = {pixels * 0.05F, 0, static_cast<float>(width), static_cast<float>(height)};
    return hollowBox(width, height);
  }
  if (bold) {  // only a little, and hardly in height, or the lines of 量 and 配 grow together
    // At 34 pixels the strokes grow by one pixel in width and a quarter in height. The outline is
    // then moved back by half of that to stay centred; advance() does not count the extra.
    const long wider = std::lround(pixels * 64 / 34), higher = wider / 4;
    FT_Outline_EmboldenXY(&face->glyph->outline, wider, higher);
    FT_Outline_Translate(&face->glyph->outline, -wider / 2, -higher / 2);
  }
  if (FT_Render_Glyph(face->glyph, FT_RENDER_MODE_NORMAL) != 0) return {};
  const FT_Bitmap& drawn = face->glyph->bitmap;
  Image image{static_cast<int>(drawn.width), static_cast<int>(drawn.rows), {}};
  image.pixels.resize(static_cast<std::size_t>(drawn.width) * drawn.rows * 4);
  auto pixel = image.pixels.begin();
  for (unsigned y = 0; y < drawn.rows; ++y) {
    // Rows may be padded, so pitch and not width leads from one to the next.
    const std::uint8_t* row = drawn.buffer + static_cast<std::ptrdiff_t>(y) * drawn.pitch;
    // The coverage goes into all four bytes, which makes white with its colour already multiplied
    // by alpha.
    for (unsigned x = 0; x < drawn.width; ++x) pixel = std::fill_n(pixel, 4, row[x]);
  }
  const auto width = static_cast<float>(drawn.width), height = static_cast<float>(drawn.rows);
  // bitmap_top counts from the baseline up to the top row, but the box needs its lower edge: 14
  // rows with a top of 10 start at -4, below the baseline.
  box = {static_cast<float>(face->glyph->bitmap_left), static_cast<float>(face->glyph->bitmap_top) - height,
         width, height};
  return image;
}

// Rows from the top, one clear pixel between neighbours.
Glyph Typeface::store(Image image, const Rect& box) {
  const int width = image.width, height = image.height;
  // A character 30 wide at x 1000 would reach 1030, so it starts a row below the tallest one of
  // the present row.
  if (x_ + width > kPageSide) {
    x_ = 0;
    y_ += rowHeight_ + 1;
    rowHeight_ = 0;
  }
  if (!page_ || y_ + height > kPageSide) {
    // The ninth page starts a new edition and counts as its first.
    if (++pages_ > kMostPages) {
      pages_ = 1;
      ++edition_;
    }
    // Higher than usual if a single character needs it.
    page_ = std::make_shared<Texture>(Image::blank(kPageSide, std::max(kPageSide, height)));
    x_ = y_ = rowHeight_ = 0;
  }
  const Rect part{static_cast<float>(x_), static_cast<float>(y_), box.width, box.height};
  page_->replace(x_, y_, std::move(image));
  x_ += width + 1;
  rowHeight_ = std::max(rowHeight_, height);
  return {page_, part, box};
}

TextFont::TextFont(std::shared_ptr<Typeface> typeface, float size, bool bold)
    : typeface_(std::move(typeface)), size_(size), bold_(bold) {
  lineHeight = typeface_->lineHeight() * size;
  ascent = typeface_->ascent() * size;
}

Glyph TextFont::glyph(char32_t character, float pixelsPerPoint) {
  // Other fonts may share the typeface and use up its pages, so this is checked on each call,
  // before the cache is searched.
  if (edition_ != typeface_->edition()) {
    edition_ = typeface_->edition();
    glyphs_.clear();
  }
  const float pixels = std::min(size_ * pixelsPerPoint, kLargest);
  // The character fills the upper 32 bits and the size in 64ths of a pixel the lower ones; 12.5
  // pixels become 800. Sizes that round to the same 64th share a glyph.
  const std::uint64_t key =
      std::uint64_t{character} << 32 | static_cast<std::uint32_t>(std::lround(pixels * 64));
  const auto [entry, fresh] = glyphs_.try_emplace(key);
  if (fresh) {
    Glyph glyph = typeface_->draw(character, pixels, bold_);
    // Brings the box from pixels back to points. Size 20 at 2 pixels a point is drawn at 40 and
    // scaled by 0.5; size 400 would need 800, so it is drawn at 500 and scaled by 0.8.
    const float point = size_ / pixels;
    glyph.box = {glyph.box.x * point, glyph.box.y * point, glyph.box.width * point, glyph.box.height * point};
    entry->second = std::move(glyph);
  }
  return entry->second;
}
