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
  // A PNG of up to 4096 pixels a side; a blank 8 x 8 picture and a log line when it can't be read.
  static Image load(const std::string& name);
  bool save(const std::string& path) const;  // as PNG
};

// A picture on its way to the screen. The file is read and handed to the graphics card when it is drawn, so a
// run that draws nothing loads nothing.
class Texture {
 public:
  enum class Depth { bits32, bits16 };

  explicit Texture(std::string file, Depth depth = Depth::bits32) : file_(std::move(file)), depth_(depth) {}
  explicit Texture(Image image) : image_(std::move(image)), width_(image_.width), height_(image_.height) {}
  Texture(const Texture&) = delete;
  ~Texture();

  Size size() {
    if (width_ == 0) measure();
    return {static_cast<float>(width_), static_cast<float>(height_)};
  }
  unsigned handle() {  // the card's, made now if need be
    if (!handle_ || !patches_.empty()) upload();
    idleFrames_ = 0;
    return handle_;
  }
  void prepare();  // does now what the first drawing would wait for, if there is a card
  // Changes what lies at (x, y) from the top left corner. Only the part goes to the card.
  void replace(int x, int y, Image part);
  void setSmooth(bool smooth);

 private:
  friend class Textures;
  struct Patch {
    int x, y;
    Image image;
  };

  void measure();
  void upload();
  void release();  // the card's memory, until the next drawing reads the file again

  std::string file_;
  Image image_;  // only until the card has it
  std::vector<Patch> patches_;
  int width_ = 0, height_ = 0;
  Depth depth_ = Depth::bits32;
  unsigned handle_ = 0;
  std::size_t bytes_ = 0;  // on the card
  int idleFrames_ = 0;     // since it was last drawn
  bool smooth_ = true;
};

// A part of a texture, spread over a box of a node.
struct Picture {
  Texture* texture;
  Rect box;
  Transform toTexture;  // from the node's points to shares of the texture, from its top left corner
};

// Textures by file name, each in memory once. What is drawn keeps its texture alive, whatever is removed
// here.
class Textures {
 public:
  // New textures get this depth; loading code sets it around a load and back.
  Texture::Depth depth = Texture::Depth::bits32;
  // Whether new textures are made ready at once, as long as the budget allows it; set in the same way.
  bool prepares = false;
  // The card's memory for them, in bytes. Beyond it those go that have not been drawn for longest, but
  // nothing that the present frame shows.
  std::size_t budget = std::size_t{100} << 20;

  void endFrame();  // keeps to the budget

  std::shared_ptr<Texture> get(const std::string& file);
  void remove(const std::string& file) { textures_.erase(file); }
  void dropUnused();
  std::size_t count() const { return textures_.size(); }

 private:
  std::size_t used() const;

  std::unordered_map<std::string, std::shared_ptr<Texture>> textures_;
};

inline constexpr The<Textures> textures;
