/*
 * Paints frames, packs them into PNG pictures and writes text files that tell where each frame
 * lies. For a sheet, paint makes an easel, add merges equal ones, intoPages divides them, and pack
 * gives each its x and y in points. Those places hold only once pack has returned, so writeImage
 * packs before place copies pixels, and the text comes last. Number fonts also go through
 * writeImage, but without merging or pages, so that all of them share one picture.
 */
#include "sheet.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <sstream>
#include <stdexcept>

#include "lettering.h"
#include "look.h"
#include "png_file.h"

namespace fs = std::filesystem;

namespace {

constexpr int kGap = 2;              // points between two frames, filled with copies of their edges
constexpr int kLongestSide = 4'096;  // pixels; the largest texture of some phones
constexpr double kPage = 2'000'000;  // pixels

// A painted frame and its place. The size is rounded up to whole points, so 10.2 takes 11. The
// easel must stay the first member, since w, h and names are initialised from it.
struct Placed {
  explicit Placed(std::unique_ptr<Easel> painted)
      : easel(std::move(painted)), w(std::ceil(easel->w)), h(std::ceil(easel->h)) {}

  std::unique_ptr<Easel> easel;
  int x = 0, y = 0, w, h;
  std::vector<std::string> names{easel->name};  // of all frames that look like this
};

struct Extent {
  int width, height;
};

std::unique_ptr<Easel> paint(const Studio& studio, const std::string& name, const std::string& look,
                             int density) {
  double w = 0, h = 0;
  int read = 0;
  // %n stores how many characters the size took and is not counted in the result, hence the 2. A
  // look that begins with 64x48 sets read to 5.
  if (std::sscanf(look.c_str(), "%lfx%lf%n", &w, &h, &read) != 2)
    throw FrameError(name, "no size in: " + look);
  auto easel = std::make_unique<Easel>(studio, name, w, h, density);
  try {
    easel->paint(look.substr(read));
  } catch (const std::exception& e) {
    throw FrameError(name, e.what());
  }
  return easel;
}

// The view holds no copy, so it is good only while the easel lives and is not painted on. The
// flush makes cairo finish its drawing before the bytes are read.
std::string_view pixels(const Easel& easel) {
  cairo_surface_flush(easel.surface);
  return {
      reinterpret_cast<const char*>(cairo_image_surface_get_data(easel.surface)),
      size_t(cairo_image_surface_get_stride(easel.surface)) * cairo_image_surface_get_height(easel.surface)};
}

// Frames that have come out the same share one place.
void add(std::vector<Placed>& frames, Placed one) {
  // Equal bytes are not enough: blank frames of 20x10 and 10x20 have the same number of them. With
  // equal widths the heights must agree too.
  const auto twin = std::ranges::find_if(
      frames, [&](const Placed& f) { return f.w == one.w && pixels(*f.easel) == pixels(*one.easel); });
  if (twin == frames.end()) return frames.push_back(std::move(one));
  twin->names.push_back(one.easel->name);
}

// Lays the frames in rows no wider than this, and gives the room that they take.
Extent layRows(std::vector<Placed>& frames, int widest) {
  int x = kGap, y = kGap, high = 0, width = kGap;
  for (Placed& f : frames) {
    // The first frame of a row stays even if it is too wide for it. With frames of 30 and 40 and
    // widest = 64, x is 34 after the first, 34 + 40 + 2 is over 64, and the second starts a new
    // row.
    if (x > kGap && x + f.w + kGap > widest) {
      x = kGap;
      y += high + kGap;
      high = 0;
    }
    f.x = x;
    f.y = y;
    x += f.w + kGap;
    width = std::max(width, x);
    high = std::max(high, f.h);
  }
  return {width, y + high + kGap};
}

// Rows of frames, tallest first, at the width that wastes least.
Extent pack(std::vector<Placed>& frames, int longest) {
  std::ranges::stable_sort(frames, std::greater(), &Placed::h);
  int best = 0, least = std::numeric_limits<int>::max();
  for (int widest = longest; widest > 0; widest -= 16) {
    const auto [width, height] = layRows(frames, widest);
    // The sides are tested first, which also keeps the product within an int. Of equal areas the
    // narrower one wins, as it comes later.
    if (std::max(width, height) > longest || width * height > least) continue;
    least = width * height;
    best = widest;
  }
  if (best == 0) throw std::runtime_error("too much for one sheet: split it or lower its density");
  // The trials have overwritten x and y, so the best width must be laid out once more.
  return layRows(frames, best);
}

// Copies the frame, and its outermost pixels a point further, so that scaled edges do not fade.
void place(cairo_surface_t* sheet, const Placed& f, int density) {
  cairo_surface_flush(f.easel->surface);
  const auto rowOf = [](cairo_surface_t* surface, int y) {
    return reinterpret_cast<uint32_t*>(cairo_image_surface_get_data(surface) +
                                       y * cairo_image_surface_get_stride(surface));
  };
  const int w = f.w * density, h = f.h * density;
  // Rows outside the frame repeat its first or last one. At density 2 a frame 10 wide at x = 2
  // fills the pixels 4 to 23, and its edges 2, 3, 24 and 25. A neighbour at x = 14 has its edge
  // from 26 on, so kGap must not be less than 2.
  for (int y = -density; y < h + density; ++y) {
    const uint32_t* from = rowOf(f.easel->surface, std::clamp(y, 0, h - 1));
    uint32_t* to = rowOf(sheet, f.y * density + y) + f.x * density;
    std::fill_n(to - density, density, from[0]);
    std::copy_n(from, w, to);
    std::fill_n(to + w, density, from[w - 1]);
  }
}

// The order of the frames on the pages: frames with similar names are often shown together, and so are small
// ones, since lists consist of them.
std::vector<std::vector<Placed>> intoPages(std::vector<Placed> frames, double room) {
  // With endless room every frame counts as small, so none moves and all share one page. At
  // density 2 the room is 500,000 square points, and frames below 62,500 come first.
  std::ranges::stable_partition(frames, [room](const Placed& f) { return f.w * f.h < room / 8; });
  std::vector<std::vector<Placed>> pages(1);
  double left = room;
  for (Placed& f : frames) {
    const double size = double(f.w + kGap) * (f.h + kGap);
    // A frame larger than the room gets a page to itself, without a blank page before it.
    if (size > left && !pages.back().empty()) {
      pages.emplace_back();
      left = room;
    }
    left -= size;
    pages.back().push_back(std::move(f));
  }
  return pages;
}

// Packs the frames into the picture and leaves them in the order of their names.
Extent writeImage(std::vector<Placed>& frames, const fs::path& file, int density) {
  const Extent size = pack(frames, kLongestSide / density);
  const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> sheet(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size.width * density, size.height * density),
      cairo_surface_destroy);
  for (const Placed& f : frames) place(sheet.get(), f, density);
  // The pixels were written past cairo, which must be told before it uses the surface again.
  cairo_surface_mark_dirty(sheet.get());
  writePng(sheet.get(), density, file);
  std::ranges::sort(frames, {}, [](const Placed& f) { return f.easel->name; });
  return size;
}

// border, high and foot are worked out from members declared before them, and paintGlyph unpacks
// all six by position, so their order matters. A size of 20 with a border of 2 gives high =
// ceil(16 + 4) = 20 and foot = 2 + 14.9 = 16.9.
struct NumberFont {
  NumberFont(const Studio& studio, const Json& row)
      : style(studio.words.at(row.at("style"))),
        size(row.at("size")),
        border(row.value("border", style.at("border").get<double>())),
        wide(row.value("wide", 1.0)) {
    style["font"] =
        "Noto Sans CJK SC Bold";  // the thin lines of digits with serifs cannot be seen at these sizes
  }

  Json style;
  double size, border, wide;
  double high = std::ceil(size * 0.80 + 2 * border), foot = border + size * 0.745;
};

// A glyph stands on the line FOOT of its cell. The cell is as wide as the glyph.
std::unique_ptr<Easel> paintGlyph(const Studio& studio, const std::string& name, const NumberFont& font,
                                  int density) {
  const auto& [style, size, border, wide, high, foot] = font;
  const Easel trial(studio, "", 1, 1, density);
  const Lettering lettering(trial.c, name.substr(name.size() - 1), style);
  const double grow = size / Lettering::kSize;
  auto easel = std::make_unique<Easel>(
      studio, name, std::ceil(lettering.ink.width * grow * wide + 2 * border), high, density);
  cairo_save(easel->c);
  // These act on a point from the last to the first: the ink's left end and baseline go to the
  // origin, are scaled, and then move to the border and the foot line.
  cairo_translate(easel->c, border, foot);
  cairo_scale(easel->c, grow * wide, grow);
  cairo_translate(easel->c, -lettering.ink.x, -lettering.baseline);
  lettering.trace(easel->c);
  cairo_restore(easel->c);
  inkWords(*easel, style, border, foot, border);
  return easel;
}

}  // namespace

fs::path pageOf(const fs::path& file, int number) {
  return file.string() + (number > 1 ? "-" + std::to_string(number) : "") + ".png";
}

void paintSheet(const Studio& studio, const Frames& rows, const fs::path& file, int density, bool inPages) {
  std::vector<Placed> frames;
  // All frames are painted before anything is written, so a FrameError leaves the earlier files
  // alone.
  for (auto& [name, look] : rows) add(frames, Placed(paint(studio, name, look, density)));
  const double room = inPages ? kPage / density / density : std::numeric_limits<double>::infinity();

  std::ostringstream out;
  out << R"(<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0"><dict>
<key>frames</key><dict>
)";
  int number = 0;
  for (std::vector<Placed>& page : intoPages(std::move(frames), room)) {
    writeImage(page, pageOf(file, ++number), density);
    for (const Placed& f : page) {
      for (const std::string& name : f.names) {
        out << "<key>" << name << "</key><dict><key>frame</key><string>{{" << f.x << ',' << f.y << "},{"
            << f.w << ',' << f.h << "}}</string><key>offset</key><string>{0,0}</string>"
            << "<key>rotated</key><false/><key>sourceSize</key><string>{" << f.w << ',' << f.h
            << "}</string>";
        if (number > 1) out << "<key>page</key><integer>" << number << "</integer>";
        out << "</dict>\n";
      }
    }
  }
  // Ends at the first number without a file: after a run with 4 pages, one with 2 removes pages 3
  // and 4 and stops at 5.
  while (fs::remove(pageOf(file, ++number))) {  // pages that are left from an earlier run, which needed more
  }
  out << "</dict>\n<key>metadata</key><dict><key>format</key><integer>2</integer>"
      << "<key>textureFileName</key><string>" << file.filename().string()
      << ".png</string></dict>\n</dict></plist>\n";
  save(fs::path(file) += ".plist", out.str());
}

void paintPicture(const Studio& studio, const std::string& look, const fs::path& file, int density) {
  writePng(paint(studio, file.stem(), look, density)->surface, density, file);
}

void paintFonts(const Studio& studio, const Json& fonts, const fs::path& folder, int density) {
  // Gathered first, because removing files during the iteration leaves open what the iterator
  // finds.
  std::vector<fs::path> old;  // from an earlier run
  for (const auto& entry : fs::directory_iterator(folder))
    if (entry.path().extension() == ".fnt" && !fonts.contains(entry.path().stem())) old.push_back(entry);
  for (const fs::path& file : old) fs::remove(file);

  std::vector<Placed> glyphs;  // each is called by its font and its letter
  for (auto& [name, row] : fonts.items()) {
    const NumberFont font(studio, row);
    for (const char letter : row.value("letters", "0123456789+-()%./:x,"))
      glyphs.emplace_back(paintGlyph(studio, name + letter, font, density));
  }
  const fs::path picture = folder / "numbers.png";
  const auto [width, height] = writeImage(glyphs, picture, density);

  for (auto& [name, row] : fonts.items()) {
    const NumberFont font(studio, row);
    std::ostringstream out;
    out << "info face=\"" << name << "\" size=" << font.size << '\n'
        << "common lineHeight=" << font.high << " base=" << std::ceil(font.foot) << " scaleW=" << width
        << " scaleH=" << height << " pages=1\n"
        << "page id=0 file=" << picture.filename() << '\n'
        << "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=" << std::ceil(font.size * 0.3)
        << " page=0\n";
    for (const Placed& f : glyphs) {
      const std::string& glyph = f.easel->name;
      // All but the last character must match, so the glyphs of a font named big2 do not get into
      // big.
      if (glyph.substr(0, glyph.size() - 1) != name) continue;
      // The advance leaves out the whole points of one border, so the borders of neighbours
      // overlap: a cell 14 wide with a border of 2 advances by 12.
      out << "char id=" << int(glyph.back()) << " x=" << f.x << " y=" << f.y << " width=" << f.w
          << " height=" << f.h << " xoffset=0 yoffset=0 xadvance=" << f.w - std::floor(font.border)
          << " page=0\n";
    }
    save(folder / (name + ".fnt"), out.str());
  }
}
