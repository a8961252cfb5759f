/*
 * Draws the text many times in the stroke's colour, shifted round circles, and then once in its
 * own colour on top. The font setters change a copy of the whole style, so its other fields keep
 * their values.
 */
#include "ui/spare/strokelabel.h"

#include <cmath>
#include <numbers>

StrokeLabel::StrokeLabel(const StrokeLabelOptions& options)
    : Widget(options.text, TextStyle{.font = options.font, .size = options.size, .color = options.color}),
      strokeSize_(options.strokeSize),
      strokeColor_(options.strokeColor) {}

void StrokeLabel::SetFont(const std::string& font) {
  TextStyle style = getStyle();
  style.font = font;
  setStyle(style);
}

void StrokeLabel::SetFontSize(float size) {
  TextStyle style = getStyle();
  style.size = size;
  setStyle(style);
}

// The stroke is copies of the text on rings about it, close enough to each other for thin lines.
void StrokeLabel::draw(Renderer& renderer, const Transform& transform) {
  const Color own = getColor();
  setColor(strokeColor_);
  // A stroke of 3 gives two rings: radius 3 with 16 copies and radius 1 with 8. A stroke of 0
  // gives none.
  for (int ring = 0; ring < std::ceil(strokeSize_ / 2); ++ring) {
    const float radius = strokeSize_ - 2 * static_cast<float>(ring);
    const int copies = 4 + 4 * static_cast<int>(radius);
    for (int i = 0; i < copies; ++i) {
      const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(copies);
      Label::draw(renderer,
                  transform * Transform{1, 0, 0, 1, radius * std::cos(angle), radius * std::sin(angle)});
    }
  }
  // Has to come before the last draw, and leaves getColor() with the text's colour between frames.
  setColor(own);
  Label::draw(renderer, transform);
}
