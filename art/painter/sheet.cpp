#include "sheet.h"

#include <pango/pangocairo.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <stdexcept>

#include "look.h"

namespace {

constexpr int kGap = 2;  // pixels between frames; the edge pixels are repeated in it

struct Placed {
  std::unique_ptr<Easel> easel;
  int x = 0, y = 0, w = 0, h = 0;
};

std::unique_ptr<Easel> paint(const Studio& studio, const std::string& name, const std::string& look,
                             double scale) {
  double w = 0, h = 0;
  int read = 0;
  if (std::sscanf(look.c_str(), "%lfx%lf%n", &w, &h, &read) != 2)
    throw std::runtime_error(name + ": no size in: " + look);
  auto easel = std::make_unique<Easel>(studio, name, w, h, scale);
  easel->paint(look.substr(read));
  cairo_surface_flush(easel->surface);
  return easel;
}

// Rows of frames, tallest first, in a sheet about as wide as high. Gives the sheet's size.
std::pair<int, int> pack(std::vector<Placed>& frames) {
  double area = 0;
  int widest = 0;
  for (const Placed& f : frames) {
    area += (f.w + kGap) * (f.h + kGap);
    widest = std::max(widest, f.w);
  }
  const int width = std::max<int>(widest + 2 * kGap, std::ceil(std::sqrt(area * 1.08)));
  std::stable_sort(frames.begin(), frames.end(), [](auto& a, auto& b) { return a.h > b.h; });
  int x = kGap, y = kGap, high = 0;
  for (Placed& f : frames) {
    if (x + f.w + kGap > width) {
      x = kGap;
      y += high + kGap;
      high = 0;
    }
    f.x = x, f.y = y;
    x += f.w + kGap;
    high = std::max(high, f.h);
  }
  return {width, y + high + kGap};
}

// Copies the frame, and its outermost pixels once more around it, so that scaled edges do not fade.
void place(cairo_surface_t* sheet, const Placed& f) {
  unsigned char* to = cairo_image_surface_get_data(sheet);
  const unsigned char* from = cairo_image_surface_get_data(f.easel->surface);
  const int stride = cairo_image_surface_get_stride(sheet),
            own = cairo_image_surface_get_stride(f.easel->surface);
  for (int y = -1; y <= f.h; ++y) {
    const unsigned char* row = from + std::clamp(y, 0, f.h - 1) * own;
    unsigned char* line = to + (f.y + y) * stride + f.x * 4;
    std::memcpy(line, row, f.w * 4);
    std::memcpy(line - 4, row, 4);
    std::memcpy(line + f.w * 4, row + (f.w - 1) * 4, 4);
  }
}

void writePng(cairo_surface_t* surface, const std::filesystem::path& file) {
  cairo_surface_mark_dirty(surface);
  if (cairo_surface_write_to_png(surface, file.c_str()) != CAIRO_STATUS_SUCCESS) {
    throw std::runtime_error("cannot write " + file.string());
  }
}

void writeImage(std::vector<Placed>& frames, const std::filesystem::path& file, int width, int height) {
  cairo_surface_t* sheet = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
  cairo_surface_flush(sheet);
  for (const Placed& f : frames) place(sheet, f);
  writePng(sheet, file);
  cairo_surface_destroy(sheet);
}

}  // namespace

void paintSheet(const Studio& studio, const Frames& rows, const std::filesystem::path& file, double scale) {
  std::vector<Placed> frames;
  for (auto& [name, look] : rows) {
    Placed f{paint(studio, name, look, scale)};
    f.w = cairo_image_surface_get_width(f.easel->surface);
    f.h = cairo_image_surface_get_height(f.easel->surface);
    frames.push_back(std::move(f));
  }
  const auto [width, height] = pack(frames);
  writeImage(frames, std::filesystem::path(file) += ".png", width, height);

  std::sort(frames.begin(), frames.end(), [](auto& a, auto& b) { return a.easel->name < b.easel->name; });
  std::ofstream out(std::filesystem::path(file) += ".plist");
  out << R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
<key>frames</key><dict>
)";
  for (const Placed& f : frames) {
    out << "<key>" << f.easel->name << "</key><dict><key>frame</key><string>{{" << f.x << ',' << f.y << "},{"
        << f.w << ',' << f.h << "}}</string><key>offset</key><string>{0,0}</string><key>rotated</key><false/>"
        << "<key>sourceColorRect</key><string>{{0,0},{" << f.w << ',' << f.h
        << "}}</string><key>sourceSize</key><string>{" << f.w << ',' << f.h << "}</string></dict>\n";
  }
  out << "</dict>\n<key>metadata</key><dict><key>format</key><integer>2</integer><key>size</key><string>{"
      << width << ',' << height << "}</string><key>textureFileName</key><string>" << file.filename().string()
      << ".png</string></dict>\n</dict></plist>\n";
}

void paintPicture(const Studio& studio, const std::string& look, const std::filesystem::path& file,
                  double scale) {
  writePng(paint(studio, file.stem(), look, scale)->surface, file);
}

void paintFont(const Studio& studio, const Json& font, const std::filesystem::path& file, double scale) {
  const double size = font.at("size");
  const Json& style = studio.words.at(font.at("style"));
  const double border = style.value("border", 2.0);
  std::string letters = font.value("letters", "0123456789+-()%./:x,");

  // Every glyph stands on the same line, in a cell as high as the tallest.
  const double high = size * 0.80 + 2 * border, foot = border + size * 0.745;
  std::vector<Placed> glyphs;
  std::vector<double> steps;
  for (const char letter : letters) {
    PangoFontDescription* face = pango_font_description_from_string(
        style.value("digits", style.value("font", "Noto Sans CJK SC Bold")).c_str());
    pango_font_description_set_absolute_size(face, size * PANGO_SCALE);
    Easel trial(studio, "", 1, 1, scale);
    auto layOut = [&](cairo_t* c) {
      PangoLayout* layout = pango_cairo_create_layout(c);
      pango_layout_set_font_description(layout, face);
      pango_layout_set_text(layout, &letter, 1);
      return layout;
    };
    PangoLayout* layout = layOut(trial.c);
    PangoRectangle ink, logical;
    pango_layout_get_extents(layout, &ink, &logical);
    g_object_unref(layout);
    const double left = double(ink.x) / PANGO_SCALE, wide = double(ink.width) / PANGO_SCALE;
    auto easel = std::make_unique<Easel>(studio, std::string(1, letter), std::ceil(wide + 2 * border),
                                         std::ceil(high), scale);
    layout = layOut(easel->c);
    cairo_move_to(easel->c, border - left, foot - double(pango_layout_get_baseline(layout)) / PANGO_SCALE);
    pango_cairo_layout_path(easel->c, layout);
    g_object_unref(layout);
    inkWords(*easel, style, border, foot, border);
    cairo_surface_flush(easel->surface);
    Placed f{std::move(easel)};
    f.w = cairo_image_surface_get_width(f.easel->surface);
    f.h = cairo_image_surface_get_height(f.easel->surface);
    glyphs.push_back(std::move(f));
    pango_font_description_free(face);
  }
  const auto [width, height] = pack(glyphs);
  writeImage(glyphs, std::filesystem::path(file) += ".png", width, height);

  std::ofstream out(std::filesystem::path(file) += ".fnt");
  const int line = std::ceil(high * scale);
  out << "info face=\"" << file.filename().string() << "\" size=" << size * scale
      << " bold=0 italic=0 charset=\"\" unicode=0 stretchH=100 smooth=1 aa=1 padding=0,0,0,0 spacing=0,0\n"
      << "common lineHeight=" << line << " base=" << std::ceil(foot * scale) << " scaleW=" << width
      << " scaleH=" << height << " pages=1 packed=0\npage id=0 file=\"" << file.filename().string()
      << ".png\"\nchars count=" << glyphs.size() + 1
      << "\nchar id=32 x=0 y=0 width=0 height=0 xoffset=0 yoffset=0 xadvance="
      << std::ceil(size * scale * 0.3) << " page=0 chnl=0\n";
  for (const Placed& f : glyphs) {
    out << "char id=" << int(f.easel->name[0]) << " x=" << f.x << " y=" << f.y << " width=" << f.w
        << " height=" << f.h << " xoffset=0 yoffset=0 xadvance=" << f.w - std::floor(border * scale)
        << " page=0 chnl=0\n";
  }
}
