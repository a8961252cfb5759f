/*
 * Draws a picture in three rows of three pieces, each stretched by itself. draw() works out the
 * borders around the middle, cuts both sides at them, and maps each piece from the picture into
 * the node.
 */
#include "engine/nineslice.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/renderer.h"

namespace {

// The four cuts along one side, in the picture and on the screen.
struct Cuts {
  // Piece i lies between entries i and i + 1 of both.
  std::array<float, 4> from, to;

  // With borders of 10, a length of 30 shown as 60 is cut at 0, 10, 20, 30 and lands at 0, 10, 50,
  // 60. Squeezed by half into 15, it lands at 0, 5, 10, 15.
  Cuts(float before, float after, float length, float shown, float squeeze)
      : from{0, before, length - after, length}, to{0, before * squeeze, shown - after * squeeze, shown} {}
};

}  // namespace

std::shared_ptr<NineSlice> NineSlice::create(SpriteFramePtr frame, Size size, Rect middle) {
  auto slice = std::make_shared<NineSlice>();
  // Before setFrame(), which keeps the size it finds and takes the frame away from here.
  slice->setContentSize(size == Size{} && frame ? frame->size : size);
  slice->setFrame(std::move(frame));
  slice->middle_ = middle;
  return slice;
}

void NineSlice::setFrame(SpriteFramePtr frame) {
  const Size size = getContentSize();
  Sprite::setFrame(std::move(frame));
  setContentSize(size);
}

void NineSlice::draw(Renderer& renderer, const Transform& transform) {
  if (!getFrame() || getOpacity() == 0) return;
  const Picture whole = picture();
  const Size size = getFrame()->size, shown = getContentSize();
  const bool wide = middle_.width > 0, high = middle_.height > 0;
  const float left = std::min(wide ? middle_.x : size.width / 3, size.width);
  // A middle that reaches past the picture leaves no border there: in a width of 90, one from 20
  // with width 80 gives max(0, -10) = 0.
  const float right = std::max(0.0F, size.width - left - (wide ? middle_.width : size.width / 3));
  const float top = std::min(high ? middle_.y : size.height / 3, size.height);
  const float bottom = std::max(0.0F, size.height - top - (high ? middle_.height : size.height / 3));
  // In a node smaller than the picture the corners shrink, and keep their shape.
  const float squeeze = std::min({1.0F, shown.width / size.width, shown.height / size.height});
  // The cuts run upwards from the lower edge, so the bottom border comes first, though middle_ is
  // measured from the top.
  const Cuts x(left, right, size.width, shown.width, squeeze),
      y(bottom, top, size.height, shown.height, squeeze);
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      const Rect from{x.from[column], y.from[row], x.from[column + 1] - x.from[column],
                      y.from[row + 1] - y.from[row]};
      const Rect to{x.to[column], y.to[row], x.to[column + 1] - x.to[column], y.to[row + 1] - y.to[row]};
      const Rect seen = common(from, whole.box);  // the sheet may have left out a clear border
      if (seen.width <= 0 || seen.height <= 0 || to.width <= 0 || to.height <= 0) continue;
      // Only the part that the sheet holds is drawn, at its share of the piece. To find its
      // texture, a point goes back from the node to the picture, then on to the sheet.
      renderer.draw({whole.texture, Transform::between(from, to).bounds(seen),
                     whole.toTexture * Transform::between(to, from)},
                    transform, getColor());
    }
  }
}
