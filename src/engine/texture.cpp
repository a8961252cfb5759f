/*
 * Decodes PNG files into premultiplied pixels and hands them to the graphics card within a memory
 * budget. A texture takes its size from the head of its file if it can; the pixels are decoded at
 * the upload and dropped right after it. Textures shares one texture per name, and its endFrame()
 * frees card memory of those idle longest, which the next call of handle() fills again from the
 * file. Whatever talks to the card needs a current GL context.
 */
#include "engine/texture.h"

#include <SDL_image.h>
#include <SDL_opengles2.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <optional>
#include <string_view>
#include <tuple>

#include "engine/files.h"
#include "engine/log.h"

namespace {

constexpr std::uint32_t kLongestSide = 4096;  // pixels; more than many a phone's card takes

// 4 bits a colour show steps in a gradient; scattering the rounding over 4 x 4 pixels hides them.
std::vector<std::uint16_t> in16Bits(const Image& image) {
  constexpr std::array<int, 16> scatter{0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5};
  std::vector<std::uint16_t> packed(image.pixels.size() / 4);
  for (std::size_t i = 0; i < packed.size(); ++i) {
    const std::size_t x = i % image.width, y = i / image.width;
    // The same for all four parts of a pixel, so no colour comes out above its alpha.
    const int extra = scatter[y % 4 * 4 + x % 4];
    for (int part = 0; part < 4; ++part) {
      const int value = image.pixels[i * 4 + part];
      // Red ends in the top 4 bits, alpha in the lowest. 128 is 7.53 on the scale to 15: an extra
      // of 0 gives 7, one of 15 gives 8. 0 stays 0 and 255 stays 15 with every extra, so clear and
      // solid areas get no speckles.
      packed[i] =
          static_cast<std::uint16_t>(packed[i] << 4 | std::min(15, (value * 15 + extra * 16 + 8) / 255));
    }
  }
  return packed;
}

// An image in the shape that the card takes.
struct Pixels {
  Pixels(const Image& image, bool in16)
      : packed(in16 ? in16Bits(image) : std::vector<std::uint16_t>()),
        type(in16 ? GL_UNSIGNED_SHORT_4_4_4_4 : GL_UNSIGNED_BYTE),
        data(in16 ? static_cast<const void*>(packed.data()) : image.pixels.data()) {}

  // Must stay declared before `data`, which takes its address while the members are made in this
  // order.
  std::vector<std::uint16_t> packed;
  unsigned type;
  // Borrowed from `packed` or from the image, which must outlive this object.
  const void* data;
};

// Acts on the texture that is bound at the moment; the caller binds it.
void filter(bool smooth) {
  for (const unsigned when : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) {
    glTexParameteri(GL_TEXTURE_2D, when, smooth ? GL_LINEAR : GL_NEAREST);
  }
}

// What the first bytes of a PNG tell; nothing for another format, and for more pixels than a picture may
// have.
struct PngHead {
  int width, height;  // pixels
  int density = 1;    // of them to a point, if the text "Density" comes next
};
// 8 bytes of signature, 25 of the header chunk, 16 of the note's start and one digit.
constexpr std::size_t kPngHead = 50;

std::optional<PngHead> readPngHead(std::string_view file) {
  if (file.size() < kPngHead || !file.starts_with("\x89PNG\r\n\x1a\n")) return {};
  const auto number = [&file](std::size_t at) {
    std::uint32_t value = 0;
    // PNG numbers have their highest byte first. The cast keeps bytes from 0x80 on from turning
    // negative.
    for (std::size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<std::uint8_t>(file[i]);
    return value;
  };
  const auto width = number(16), height = number(20);
  // A side of 0 wraps round to the largest number, so one comparison refuses both 0 and more than
  // 4096.
  if (width - 1 >= kLongestSide || height - 1 >= kLongestSide) return {};
  PngHead head{static_cast<int>(width), static_cast<int>(height)};
  // The length 9 covers "Density", its zero byte and one digit. The explicit 16 is needed because
  // the text begins with a zero.
  constexpr std::string_view note("\0\0\0\x09tEXtDensity\0", 16);
  if (file.substr(33).starts_with(note) && file[49] > '1' && file[49] <= '9') head.density = file[49] - '0';
  return head;
}

// In points.
std::optional<std::pair<int, int>> pngSize(const std::string& name) {
  const auto path = files->find(name);
  std::array<char, kPngHead> bytes{};
  if (!path || !std::ifstream(*path, std::ios::binary).read(bytes.data(), bytes.size())) return {};
  const auto head = readPngHead({bytes.data(), bytes.size()});
  if (!head) return {};
  // Rounds up: 101 pixels at density 2 are 51 points.
  const auto points = [&head](int pixels) { return (pixels + head->density - 1) / head->density; };
  return std::pair(points(head->width), points(head->height));
}

// Null when it is no good. A few bytes can promise gigabytes of pixels, so they are asked first.
SDL_Surface* decodePng(const std::string& bytes) {
  if (!readPngHead(bytes)) return nullptr;
  // The stream reads straight from `bytes`, and the loader leaves closing it to the caller.
  SDL_RWops* const in = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  SDL_Surface* const surface = IMG_LoadPNG_RW(in);
  SDL_RWclose(in);
  return surface;
}

}  // namespace

Image Image::blank(int width, int height, Color fill) {
  Image image{width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * height * 4)};
  for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
    const std::array<std::uint8_t, 4> pixel{fill.r, fill.g, fill.b, fill.a};
    std::copy(pixel.begin(), pixel.end(), image.pixels.begin() + static_cast<std::ptrdiff_t>(i));
  }
  return image;
}

Image Image::load(const std::string& name) {
  const auto bytes = files->read(name);
  const auto free = [](SDL_Surface* surface) { SDL_FreeSurface(surface); };
  using Surface = std::unique_ptr<SDL_Surface, decltype(free)>;
  Surface read(bytes ? decodePng(*bytes) : nullptr, free);
  const bool asIs = read && read->format->format == SDL_PIXELFORMAT_RGBA32;
  // A surface already in this byte order just changes its owner; another is converted, and `read`
  // frees the first. Null passes through as null.
  Surface plain(
      asIs || !read ? read.release() : SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0), free);
  if (!plain) {
    logLine("no picture: " + name);
    return blank(8, 8);
  }
  Image image{plain->w, plain->h, {}};
  image.pixels.reserve(static_cast<std::size_t>(plain->w) * plain->h * 4);
  for (int y = 0; y < plain->h; ++y) {
    // Rows may be padded in the surface, so they are copied one by one.
    const auto* row =
        static_cast<const std::uint8_t*>(plain->pixels) + static_cast<std::ptrdiff_t>(y) * plain->pitch;
    image.pixels.insert(image.pixels.end(), row, row + static_cast<std::ptrdiff_t>(plain->w) * 4);
  }
  for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
    const int alpha = image.pixels[i + 3];
    for (int part = 0; part < 3; ++part) {
      // Adding 127 rounds to the nearest: 200 at alpha 128 becomes 100. Multiplied colours keep
      // clear pixels from tinting their neighbours when the card blends them.
      image.pixels[i + part] = static_cast<std::uint8_t>((image.pixels[i + part] * alpha + 127) / 255);
    }
  }
  return image;
}

bool Image::save(const std::string& path) const {
  // The surface only borrows the pixels, so freeing it leaves them alone.
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(pixels.data()), width,
                                                            height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
  const bool good = surface && IMG_SavePNG(surface, path.c_str()) == 0;
  SDL_FreeSurface(surface);
  return good;
}

Texture::~Texture() {
  // Without a context there is nothing to delete from.
  if (handle_ && SDL_GL_GetCurrentContext()) glDeleteTextures(1, &handle_);
}

void Texture::prepare() {
  if (SDL_GL_GetCurrentContext()) handle();
}

void Texture::measure() {
  if (const auto size = pngSize(file_)) {
    std::tie(width_, height_) = *size;
  } else {
    // The decoded pixels stay for the upload. Even a failed load gives a width above 0, so size()
    // doesn't measure again.
    image_ = Image::load(file_);
    width_ = image_.width;
    height_ = image_.height;
  }
}

void Texture::upload() {
  const bool fresh = handle_ == 0;
  if (fresh) glGenTextures(1, &handle_);
  glBindTexture(GL_TEXTURE_2D, handle_);
  // Rows come without padding. A 16-bit patch 3 pixels wide has rows of 6 bytes, where the default
  // alignment of 4 would expect 8.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  if (fresh) {
    if (image_.pixels.empty()) image_ = Image::load(file_);
    const Pixels pixels(image_, depth_ == Depth::bits16);
    bytes_ = image_.pixels.size() / (depth_ == Depth::bits16 ? 2 : 1);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, image_.width, image_.height, 0, GL_RGBA, pixels.type,
                 pixels.data);
    // OpenGL ES 2.0 by itself draws sizes that are no powers of two only with clamped edges.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    filter(smooth_);
    image_ = {};
  }
  // After the whole image, so patches queued before the first upload survive it; where they
  // overlap, the later one wins.
  for (const auto& [x, y, part] : patches_) {
    const Pixels pixels(part, depth_ == Depth::bits16);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.width, part.height, GL_RGBA, pixels.type, pixels.data);
  }
  patches_.clear();
}

// The measured size stays, so size() needs no file afterwards.
void Texture::release() {
  glDeleteTextures(1, &handle_);
  handle_ = 0;
  bytes_ = 0;
}

// Only queued, so it needs no context; the next handle() uploads it.
void Texture::replace(int x, int y, Image part) { patches_.push_back({x, y, std::move(part)}); }

void Texture::setSmooth(bool smooth) {
  if (smooth == smooth_) return;
  smooth_ = smooth;
  // Before the first upload it is enough to remember the choice.
  if (!handle_) return;
  glBindTexture(GL_TEXTURE_2D, handle_);
  filter(smooth);
}

std::shared_ptr<Texture> Textures::get(const std::string& file) {
  // A new name adds a null entry, which must be filled before used() walks the map. A known
  // texture keeps the depth it was made with.
  auto& texture = textures_[file];
  if (!texture) {
    texture = std::make_shared<Texture>(file, depth);
    // Above this limit it might push out textures that the new scene needs as well.
    if (prepares && used() < budget / 4 * 3) texture->prepare();
  }
  return texture;
}

std::size_t Textures::used() const {
  std::size_t sum = 0;
  for (const auto& [file, texture] : textures_) sum += texture->bytes_;
  return sum;
}

void Textures::endFrame() {
  std::size_t sum = used();
  std::vector<Texture*> idle;
  for (const auto& [file, texture] : textures_) {
    // The count must come first in the condition, so that it goes up for every texture. One drawn
    // in this frame still reads 0 here and is spared.
    if (texture->idleFrames_++ > 0 && sum > budget && texture->bytes_ > 0) idle.push_back(texture.get());
  }
  std::ranges::sort(idle, std::greater(), [](const Texture* texture) { return texture->idleFrames_; });
  for (auto texture = idle.begin(); texture != idle.end() && sum > budget; ++texture) {
    // Subtracted before release() sets it to 0.
    sum -= (*texture)->bytes_;
    (*texture)->release();
  }
}

void Textures::dropUnused() {
  // A count of 1 means that only this map holds it. The plain pointer in a Picture doesn't count.
  std::erase_if(textures_, [](const auto& entry) { return entry.second.use_count() == 1; });
}
