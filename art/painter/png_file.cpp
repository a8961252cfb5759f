/*
 * Writes a cairo image as a PNG, chunk by chunk. The pixels pass through differences(), which
 * straightens each row and subtracts the one above it, and then through pack(), which compresses
 * them. Each pixel is read as a 32-bit number with the opacity in its top byte, so the surface
 * must have that format.
 */
#include "png_file.h"

#include <zlib.h>

#include <algorithm>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "studio.h"

namespace {

using Bytes = std::vector<Bytef>;

std::string bigEndian(uint32_t n) { return {char(n >> 24), char(n >> 16), char(n >> 8), char(n)}; }

// The length counts the content alone, but the checksum covers the kind as well.
std::string chunk(const std::string& kind, const std::string& content) {
  const std::string both = kind + content;
  return bigEndian(content.size()) + both +
         bigEndian(crc32(0, reinterpret_cast<const Bytef*>(both.data()), both.size()));
}

// Cairo multiplies the colours by their opacity, a PNG doesn't.
void straighten(const uint32_t* pixels, Bytes& row) {
  for (size_t at = 0; at < row.size(); at += 4) {
    const uint32_t pixel = *pixels++, alpha = pixel >> 24;
    for (int part = 0; part < 3; ++part) {
      const uint32_t value = pixel >> (16 - 8 * part) & 255;
      // Adding half the opacity rounds to nearest: value 64 at opacity 128 gives (16320 + 64) /
      // 128 = 128. Opacity 0 must not reach the division.
      row[at + part] = alpha == 0 || alpha == 255 ? value : (value * 255 + alpha / 2) / alpha;
    }
    row[at + 3] = alpha;
  }
}

// Every row as its difference from the one above, which packs well and unpacks quickly.
Bytes differences(cairo_surface_t* picture, size_t width, size_t height) {
  constexpr Bytef kFromAbove = 2;
  // Each row needs one more byte for its filter number. `above` starts as zeros, so the first row
  // is stored unchanged.
  Bytes all((width * 4 + 1) * height), row(width * 4), above(width * 4);
  Bytef* out = all.data();
  for (size_t y = 0; y < height; ++y) {
    const unsigned char* pixels =
        cairo_image_surface_get_data(picture) + y * cairo_image_surface_get_stride(picture);
    straighten(reinterpret_cast<const uint32_t*>(pixels), row);
    *out++ = kFromAbove;
    // Differences wrap around at 256: 10 below 250 gives 16, and the reader's sum wraps back to
    // 10.
    out = std::transform(row.begin(), row.end(), above.begin(), out, std::minus<Bytef>());
    row.swap(above);
  }
  return all;
}

// Quick rather than small: packing is much of the painter's time, and every build waits for it.
std::string pack(const Bytes& bytes) {
  // Room for the worst case; compress2 then sets `size` to the length it used, and the rest is cut
  // off.
  uLongf size = compressBound(bytes.size());
  std::string packed(size, 0);
  if (compress2(reinterpret_cast<Bytef*>(packed.data()), &size, bytes.data(), bytes.size(), 2) != Z_OK)
    throw std::runtime_error("cannot pack a picture");
  packed.resize(size);
  return packed;
}

}  // namespace

void writePng(cairo_surface_t* picture, int density, const std::filesystem::path& file) {
  // Cairo must finish pending drawing before the pixels are read directly.
  cairo_surface_flush(picture);
  const int width = cairo_image_surface_get_width(picture), height = cairo_image_surface_get_height(picture);
  const std::string eightBitRgba{8, 6, 0, 0, 0};
  save(file, "\x89PNG\r\n\x1a\n" + chunk("IHDR", bigEndian(width) + bigEndian(height) + eightBitRgba) +
                 chunk("tEXt", std::string("Density") + '\0' + std::to_string(density)) +
                 chunk("IDAT", pack(differences(picture, width, height))) + chunk("IEND", ""));
}
