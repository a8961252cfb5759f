#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/geometry.h"
#include "engine/texture.h"

// Draws pictures in the order in which they come. Those that share a texture become one draw call, as long as
// nothing that came between them lies under the later one.
class Renderer {
 public:
  Renderer();
  ~Renderer();

  // One frame: `points` is the size of the design screen, the others that of the target. A target of another
  // shape gets black bars.
  void begin(Size points, int pixelWidth, int pixelHeight);
  void end();

  // `node` leads from the points in which the picture lies to the screen's.
  void draw(const Picture& picture, const Transform& node, Color color);
  // With a shade that turns away clockwise from the top, like the hand of a clock: at -pi it covers all, at
  // pi nothing. A rim blackens the edge as well.
  void drawDial(const Picture& picture, const Transform& node, Color color, float angle, bool rim);
  // Shows only what lies behind the mask, as far as the mask is opaque.
  void drawMasked(const Picture& picture, const Transform& node, Color color, const Picture& mask);
  void fill(const Rect& box, const Transform& node, Color color);
  void line(Point from, Point to, float width, const Transform& node, Color color);

  // Everything until popClip() is cut at this upright rectangle of the screen, and at those around it.
  void pushClip(const Rect& screen);
  void popClip();

  bool gray() const { return gray_; }
  void setGray(bool gray) { gray_ = gray; }
  void setWhitening(float share) { whitening_ = share; }  // 1: nothing but the shape, in white
  float pixelsPerPoint() const { return scale_; }
  int drawCalls() const { return drawCalls_; }  // since begin()

 private:
  enum class Shade { plain, tinted, dial, masked, count };
  struct Program;
  struct Vertex {
    Point place;  // on the screen
    Point spot;   // in the texture, 0 to 1 from its top left corner
    Color color;  // multiplied by alpha
    float fade;   // 1: grey; below 0: this much of the way to white
  };

  // What one draw call will draw.
  struct Batch {
    Texture* texture = nullptr;
    bool tinted = false;  // or grey or white
    std::vector<Vertex> vertices;
    std::vector<Rect> covered;  // a few boxes of the screen that hold all of its pictures

    bool overlaps(const Rect& box) const;
    bool continues(const Rect& box) const;  // lies beside the last picture, like a character of a line
    void cover(const Rect& box);
  };

  Batch& batchFor(Texture* texture, const Rect& box);
  void add(const Picture& picture, const Transform& node, Color color);
  const Program& use(Shade shade);
  void flush(Shade shade = Shade::plain);
  void applyClip();

  std::array<std::unique_ptr<Program>, static_cast<int>(Shade::count)> programs_;
  std::vector<Batch> batches_;  // kept from frame to frame for their memory
  std::size_t waiting_ = 0;     // of the batches
  std::vector<Rect> clips_;
  unsigned buffer_ = 0;
  Texture white_{Image::blank(1, 1, {})};
  Size points_;
  float scale_ = 1;
  int left_ = 0, bottom_ = 0;  // of the design screen in the target, in pixels
  int drawCalls_ = 0;
  bool gray_ = false;
  float whitening_ = 0;
};
