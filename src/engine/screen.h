#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "engine/geometry.h"
#include "engine/renderer.h"
#include "engine/texture.h"
#include "engine/the.h"

class Label;
class Node;

// Where the frames are shown: a window, or a surface of the same size that nobody sees. Both draw with the
// same code.
class Screen {
 public:
  struct Options {
    int width = 800, height = 480;  // in pixels
    std::string title;
    bool hidden = false;
  };

  explicit Screen(Options options);
  ~Screen();

  // The design screen for a target of this shape: 480 high, 640 to 854 wide. What is wider gets bars at the
  // sides, and so does a window that is pulled into another shape.
  static Size pointsFor(int width, int height);

  Size getFrameSize() const;  // in pixels

  // Frames a second and draw calls, in a corner of the window.
  void setStatistics(bool shown);
  bool hasStatistics() const { return statistics_ != nullptr; }

  // Lies over the scene in the window, and in no picture.
  void setOverlay(std::shared_ptr<Node> overlay) { overlay_ = std::move(overlay); }

  // From points to the place in the window, as its events tell it: from the upper left corner.
  Transform toWindow() const;

  void show();      // draws the running scene and presents it
  Image picture();  // draws the running scene and reads it back
  Renderer& renderer();

 private:
  struct Target;

  void open();  // the graphics context, at its first use
  void drawScene();
  void endFrame();
  void drawStatistics();

  Options options_;
  std::unique_ptr<Target> target_;
  std::shared_ptr<Node> overlay_;
  std::shared_ptr<Label> statistics_;
  int frames_ = 0;             // drawn since
  std::uint64_t counted_ = 0;  // in milliseconds
};

inline constexpr The<Screen> screen;
