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

constexpr int kGap = 2;              // points between frames; their edges are repeated in it
constexpr int kLongestSide = 4'096;  // pixels; some phones take no more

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
  if (std::sscanf(look.c_str(), "%lfx%lf%n", &w, &h, &read) != 2)
    throw std::runtime_error(name + ": no size in: " + look);
  auto easel = std::make_unique<Easel>(studio, name, w, h, density);
  easel->paint(look.substr(read));
  return easel;
}

std::string_view pixels(const Easel& easel) {
  cairo_surface_flush(easel.surface);
  return {
      reinterpret_cast<const char*>(cairo_image_surface_get_data(easel.surface)),
      size_t(cairo_image_surface_get_stride(easel.surface)) * cairo_image_surface_get_height(easel.surface)};
}

// Frames that have come out the same share one place.
void add(std::vector<Placed>& frames, Placed one) {
  const auto twin = std::ranges::find_if(
      frames, [&](const Placed& f) { return f.w == one.w && pixels(*f.easel) == pixels(*one.easel); });
  if (twin == frames.end()) return frames.push_back(std::move(one));
  twin->names.push_back(one.easel->name);
}

// Lays the frames in rows no wider than this, and gives the room that they take.
Extent layRows(std::vector<Placed>& frames, int widest) {
  int x = kGap, y = kGap, high = 0, width = kGap;
  for (Placed& f : frames) {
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
    if (std::max(width, height) > longest || width * height > least) continue;
    least = width * height;
    best = widest;
  }
  if (best == 0) throw std::runtime_error("too much for one sheet: split it or lower its density");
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
  for (int y = -density; y < h + density; ++y) {
    const uint32_t* from = rowOf(f.easel->surface, std::clamp(y, 0, h - 1));
    uint32_t* to = rowOf(sheet, f.y * density + y) + f.x * density;
    std::fill_n(to - density, density, from[0]);
    std::copy_n(from, w, to);
    std::fill_n(to + w, density, from[w - 1]);
  }
}

// Packs the frames into FILE.png and leaves them in the order of their names.
Extent writeImage(std::vector<Placed>& frames, fs::path file, int density) {
  const Extent size = pack(frames, kLongestSide / density);
  const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> sheet(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size.width * density, size.height * density),
      cairo_surface_destroy);
  for (const Placed& f : frames) place(sheet.get(), f, density);
  cairo_surface_mark_dirty(sheet.get());
  writePng(sheet.get(), density, file += ".png");
  std::ranges::sort(frames, {}, [](const Placed& f) { return f.easel->name; });
  return size;
}

// A glyph stands on the line FOOT of a cell that is as wide as its ink.
std::unique_ptr<Easel> paintGlyph(const Studio& studio, char letter, const Json& style, double size,
                                  double high, double foot, int density) {
  const double border = style.at("border");
  const Easel trial(studio, "", 1, 1, density);
  const Lettering lettering(trial.c, std::string(1, letter), style);
  const double grow = size / Lettering::kSize;
  auto easel = std::make_unique<Easel>(studio, std::string(1, letter),
                                       std::ceil(lettering.ink.width * grow + 2 * border), high, density);
  cairo_save(easel->c);
  cairo_translate(easel->c, border, foot);
  cairo_scale(easel->c, grow, grow);
  cairo_translate(easel->c, -lettering.ink.x, -lettering.baseline);
  lettering.trace(easel->c);
  cairo_restore(easel->c);
  inkWords(*easel, style, border, foot, border);
  return easel;
}

}  // namespace

void paintSheet(const Studio& studio, const Frames& rows, const fs::path& file, int density) {
  std::vector<Placed> frames;
  for (auto& [name, look] : rows) add(frames, Placed(paint(studio, name, look, density)));
  const auto [width, height] = writeImage(frames, file, density);

  std::ostringstream out;
  out << R"(<?xml version="1.0" encoding="UTF-8"?>
<plist version="1.0"><dict>
<key>frames</key><dict>
)";
  for (const Placed& f : frames) {
    for (const std::string& name : f.names) {
      out << "<key>" << name << "</key><dict><key>frame</key><string>{{" << f.x << ',' << f.y << "},{" << f.w
          << ',' << f.h << "}}</string><key>offset</key><string>{0,0}</string><key>rotated</key><false/>"
          << "<key>sourceSize</key><string>{" << f.w << ',' << f.h << "}</string></dict>\n";
    }
  }
  out << "</dict>\n<key>metadata</key><dict><key>format</key><integer>2</integer><key>size</key><string>{"
      << width << ',' << height << "}</string><key>textureFileName</key><string>" << file.filename().string()
      << ".png</string></dict>\n</dict></plist>\n";
  save(fs::path(file) += ".plist", out.str());
}

void paintPicture(const Studio& studio, const std::string& look, const fs::path& file, int density) {
  writePng(paint(studio, file.stem(), look, density)->surface, density, file);
}

void paintFont(const Studio& studio, const Json& font, const fs::path& file, int density) {
  Json style = studio.words.at(font.at("style"));
  style["font"] = "Noto Sans CJK SC Bold";  // the hairlines of serif digits vanish at these sizes
  const double size = font.at("size"), border = style.at("border");
  const double high = std::ceil(size * 0.80 + 2 * border), foot = border + size * 0.745;
  std::vector<Placed> glyphs;
  for (const char letter : font.value("letters", "0123456789+-()%./:x,"))
    glyphs.emplace_back(paintGlyph(studio, letter, style, size, high, foot, density));
  const auto [width, height] = writeImage(glyphs, file, density);

  const std::string name = file.filename();
  std::ostringstream out;
  out << "info face=\"" << name << "\" size=" << size << '\n'
      << "common lineHeight=" << high << " base=" << std::ceil(foot) << " scaleW=" << width
      << " scaleH=" << height << " pages=1\n"
      << "page id=0 file=\"" << name << ".png\"\n"
      << "chars count=" << glyphs.size() + 1 << '\n'
      << "char id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance=" << std::ceil(size * 0.3)
      << " page=0\n";
  for (const Placed& f : glyphs) {
    out << "char id=" << int(f.easel->name[0]) << " x=" << f.x << " y=" << f.y << " width=" << f.w
        << " height=" << f.h << " xoffset=0 yoffset=0 xadvance=" << f.w - std::floor(border) << " page=0\n";
  }
  save(fs::path(file) += ".fnt", out.str());
}
