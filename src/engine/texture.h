#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/geometry.h"
#include "engine/the.h"

// Pixels in memory: 8-bit red, green, blue, alpha, rows from the top, colours already multiplied by alpha.
struct Image {
  int width = 0, height = 0;
  std::vector<std::uint8_t> pixels;

  static Image blank(int width, int height, Color fill = {0, 0, 0, 0});
  // A file in any usual format; a blank 8 x 8 picture and a log line when it can't be read.
  static Image load(const std::string& name);
  bool save(const std::string& path) const;  // as PNG
};

// A picture on its way to the screen. The file is read and handed to the graphics card when it is first
// drawn, so a run that draws nothing loads nothing.
class Texture {
 public:
  enum class Depth { bits32, bits16 };

  explicit Texture(std::string file, Depth depth = Depth::bits32) : file_(std::move(file)), depth_(depth) {}
  explicit Texture(Image image) : image_(std::move(image)) {}
  Texture(const Texture&) = delete;
  ~Texture();

  Size size();
  unsigned handle();                              // the card's, made now if need be
  void replace(int x, int y, const Image& part);  // of a texture made from an image
  void setSmooth(bool smooth);

 private:
  void read();

  std::string file_;
  Image image_;
  Depth depth_ = Depth::bits32;
  unsigned handle_ = 0;
  bool smooth_ = true, changed_ = false;
};

// Textures by file name, each in memory once. What is drawn keeps its texture alive, whatever is removed
// here.
class Textures {
 public:
  // New textures get this depth; loading code sets it around a load and back.
  Texture::Depth depth = Texture::Depth::bits32;

  std::shared_ptr<Texture> get(const std::string& file);
  void remove(const std::string& file) { textures_.erase(file); }
  void dropUnused();
  std::size_t count() const { return textures_.size(); }

 private:
  std::unordered_map<std::string, std::shared_ptr<Texture>> textures_;
};

inline constexpr The<Textures> textures;
