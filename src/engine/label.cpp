#include "engine/label.h"

#include <cmath>
#include <span>
#include <utility>

#include "engine/renderer.h"
#include "engine/utf8.h"

namespace {

// Where the copies beneath the text lie.
std::span<const Point> offsets(Edge edge) {
  static constexpr Point outline[] = {{1, 0}, {-1, 0}, {0, -1}, {0, 1}}, shadow[] = {{2, -2}};
  if (edge == Edge::none) return {};
  return edge == Edge::shadow ? std::span<const Point>(shadow) : std::span<const Point>(outline);
}

// The scale for which the characters are drawn. An action that scales a text passes many scales, and drawing
// the characters again for each would be slow. The scales at which texts rest are multiples of 0.05, so only
// these count.
float restingScale(const Transform& t) {
  const bool upright = t.b == 0 && t.c == 0 && t.a == t.d && t.a > 0;
  const float steps = t.a * 20;
  return upright && std::fabs(steps - std::round(steps)) < 0.001F ? t.a : 1;
}

}  // namespace

Label::Label(std::string text, TextStyle style) : text_(std::move(text)) {
  setAnchor({0.5, 0.5});
  setStyle(std::move(style));
}

void Label::setString(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  layOut();
}

TextStyle Label::getStyle() const {
  TextStyle style = style_;
  style.color = getColor();
  return style;
}

void Label::setStyle(TextStyle style) {
  style_ = std::move(style);
  setColor(style_.color);
  // An edge closes in on thin strokes, so what has one is drawn bold.
  const bool bold = style_.edge != Edge::none && !style_.font.ends_with(".fnt");
  font_ = fonts->get(bold ? style_.font + "Bold" : style_.font, style_.size);
  layOut();
}

void Label::setBox(Size box) {
  style_.box = box;
  layOut();
}

void Label::layOut() {
  TextLayout layout(characters(text_), *font_, style_.box, style_.align, style_.valign);
  places_ = std::move(layout.places);
  setContentSize(layout.size);
  density_ = 0;
}

// Characters stand on whole pixels, so that they are sharp.
void Label::prepare(float pixelsPerPoint) {
  density_ = pixelsPerPoint;
  pieces_.clear();
  const auto snap = [=](float points) { return std::round(points * pixelsPerPoint) / pixelsPerPoint; };
  for (const auto& [character, pen] : places_) {
    const Glyph glyph = font_->glyph(character, pixelsPerPoint);
    if (!glyph.texture) continue;
    const Rect box{snap(pen.x) + glyph.box.x, snap(pen.y) + glyph.box.y, glyph.box.width, glyph.box.height};
    const Size page = glyph.texture->size();
    const Rect part{glyph.part.x / page.width, glyph.part.top() / page.height, glyph.part.width / page.width,
                    -glyph.part.height / page.height};
    pieces_.push_back({glyph.texture, box, Transform::between(box, part)});
  }
}

// A dark colour would be lost in its black outline, so it is drawn lighter. Blue and purple look darker than
// they measure.
static Color legible(Color text, const TextStyle& style) {
  constexpr float kWanted = 165;
  const float brightness = 0.3F * text.r + 0.59F * text.g + 0.11F * text.b;
  const float darkBelow = text.b > text.r && text.b > text.g ? 105 : 80;
  const bool isLost = brightness < darkBelow && text.r < 210 && style.edgeColor == Color{0, 0, 0};
  if (style.edge != Edge::outline || !isLost) return text;
  const float white = (kWanted - brightness) / (255 - brightness);
  const auto lift = [=](std::uint8_t channel) {
    return static_cast<std::uint8_t>(std::lround(channel + white * static_cast<float>(255 - channel)));
  };
  return {lift(text.r), lift(text.g), lift(text.b), text.a};
}

void Label::draw(Renderer& renderer, const Transform& transform) {
  if (getOpacity() == 0) return;
  const float density = renderer.pixelsPerPoint();
  const float scale = restingScale(transform);
  if (density * scale != density_) prepare(density * scale);

  const bool still = transform.a == scale;
  const auto copy = [&](Point offset, Color color) {
    Transform way = transform * Transform{1, 0, 0, 1, offset.x, offset.y};
    if (still) {
      way.tx = std::round(way.tx * density) / density;
      way.ty = std::round(way.ty * density) / density;
    }
    for (const Piece& piece : pieces_) {
      renderer.draw({piece.texture.get(), piece.box, piece.toTexture}, way, color);
    }
  };
  Color under = style_.edgeColor;
  under.a = static_cast<std::uint8_t>(getOpacity());
  if (edgeVisible_) {
    for (const Point offset : offsets(style_.edge)) copy(offset * style_.edgeScale, under);
  }
  copy({0, 0}, legible(getColor(), style_));
}
