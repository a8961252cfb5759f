#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/geometry.h"
#include "engine/texture.h"

// Draws textured rectangles in the order in which they come. Neighbours that share texture and shade become
// one draw call.
class Renderer {
 public:
  // How a picture is coloured besides its tint. The sweeps darken it like the dial of a clock, for skills
  // that cool down; the one with a rim blackens its edge as well.
  enum class Shade { plain, gray, sweep, sweepRim };

  struct Vertex {
    Point place;  // on the screen
    float u, v;   // in the texture, 0 to 1 from its top left corner
    Color color;  // multiplied by alpha
  };
  using Quad = std::array<Vertex, 4>;  // bottom left, bottom right, top left, top right

  Renderer();
  ~Renderer();

  // One frame: `points` is the size of the design screen, the others that of the target. A target of another
  // shape gets black bars.
  void begin(Size points, int pixelWidth, int pixelHeight);
  void end();

  // Draws the part `from` (pixels from the top left) of a texture into `to` (points of the node).
  void draw(Texture& texture, const Rect& from, const Rect& to, const Transform& transform, Color color,
            Shade shade = Shade::plain);
  void draw(Texture& texture, const Quad& quad, Shade shade = Shade::plain);
  // Darkened from `angle` on; -pi darkens all, pi nothing.
  void drawSweep(Texture& texture, const Rect& from, const Rect& to, const Transform& transform, float angle,
                 bool rim);
  void fill(const Rect& to, const Transform& transform, Color color);

  // Everything until popClip() is cut at this upright rectangle of the screen, and at those around it.
  void pushClip(const Rect& screen);
  void popClip();

  bool gray() const { return gray_; }
  void setGray(bool gray) { gray_ = gray; }
  float pixelsPerPoint() const { return scale_; }
  int drawCalls() const { return drawCalls_; }  // since begin()

 private:
  struct Program;

  void flush();
  void applyClip();
  const Program& use(Shade shade);

  std::array<std::unique_ptr<Program>, 4> programs_;
  std::vector<Vertex> vertices_;
  Texture* texture_ = nullptr;  // of the vertices that wait
  Shade shade_ = Shade::plain;
  std::vector<Rect> clips_;
  unsigned vertexBuffer_ = 0, indexBuffer_ = 0;
  Texture white_{Image::blank(1, 1, {})};
  Size points_;
  float scale_ = 1;
  int left_ = 0, bottom_ = 0;  // of the design screen in the target, in pixels
  int drawCalls_ = 0;
  bool gray_ = false;
};
