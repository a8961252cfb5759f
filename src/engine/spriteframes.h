#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/geometry.h"
#include "engine/texture.h"
#include "engine/the.h"

struct SpriteFrame;
using SpriteFramePtr = std::shared_ptr<const SpriteFrame>;

// A picture: a part of a texture, by name. Names end in ".png".
struct SpriteFrame {
  static SpriteFramePtr of(std::shared_ptr<Texture> texture);  // the whole of it
  static SpriteFramePtr of(std::shared_ptr<Texture> texture, const Rect& part);

  std::shared_ptr<Texture> texture;
  Rect part;             // pixels from the texture's top left corner; as it lies there when rotated
  Size size;             // of the whole picture, with the clear border that the sheet left out
  Point offset;          // of the part's middle from the picture's middle
  bool rotated = false;  // lies in the sheet turned by a quarter, clockwise

  Picture picture() const;  // in points from the picture's lower left corner
};

// The frames of all loaded sheets. A sheet is a property list and a texture of the same base name. A large
// one may have more pages, NAME-2 and so on, so that a screen loads only what it shows; their entries
// tell the "page".
class SpriteFrames {
 public:
  void addSheet(const std::string& file);
  void removeSheet(const std::string& file);  // and its textures; what is drawn keeps both
  void remove(const std::string& frame) { frames_.erase(frame); }
  void add(const std::string& name, SpriteFramePtr frame) { frames_[name] = std::move(frame); }

  SpriteFramePtr find(const std::string& name) const;  // among the loaded ones; null when it isn't there
  SpriteFramePtr check(const std::string& name);       // also asks onMissing to make it available
  SpriteFramePtr get(const std::string& name);         // never null: a small clear frame stands in

  // Gets the name of a frame that isn't loaded; true when it has seen to it.
  std::function<bool(const std::string& name)> onMissing;

  // The names in a sheet file, without loading it. Empty, with a log line, when it can't be read.
  static std::vector<std::string> names(const std::string& file);

 private:
  std::unordered_map<std::string, SpriteFramePtr> frames_;
  std::unordered_map<std::string, std::set<std::string>> pages_;  // the textures of each sheet
  SpriteFramePtr clear_;                                          // stands in for what is missing
};

inline constexpr The<SpriteFrames> spriteFrames;
