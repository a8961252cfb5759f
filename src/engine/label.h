#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/node.h"
#include "engine/textlayout.h"

// What lies under a text: four copies around it, a point away, or one down to the right, two points away.
enum class Edge { none, outline, shadow };

struct TextStyle {
  std::string font = "Arial";  // see Fonts
  float size = 24;             // in points; a bitmap font has its own
  Color color;
  Size box;  // the text breaks at its width; 0 x 0 fits the text, height 0 any number of lines
  Align align = Align::left;
  VAlign valign = VAlign::center;
  Edge edge = Edge::none;
  Color edgeColor = {0, 0, 0};
  float edgeScale = 1;
};

// A text, placed by its middle. Its content size is its box, or what the text needs without one.
//
//   auto name = Label::create("你好", {.size = 18, .color = gold, .edge = Edge::outline});
class Label : public Node {
 public:
  static std::shared_ptr<Label> create(std::string text = {}, TextStyle style = {}) {
    return std::make_shared<Label>(std::move(text), std::move(style));
  }

  Label(std::string text, TextStyle style);

  const std::string& getString() const { return text_; }
  void setString(std::string text);

  // The node's colour is the text's alone, its opacity also that of the edge.
  TextStyle getStyle() const;
  void setStyle(TextStyle style);
  void setBox(Size box);
  void setEdgeVisible(bool visible) { edgeVisible_ = visible; }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  struct Piece {
    std::shared_ptr<Texture> texture;
    Rect box;
    Transform toTexture;
  };

  void layOut();
  void prepare(float pixelsPerPoint);

  std::string text_;
  TextStyle style_;
  bool edgeVisible_ = true;
  std::shared_ptr<Font> font_;
  std::vector<TextLayout::Place> places_;
  std::vector<Piece> pieces_;  // prepared for this number of pixels per point
  float density_ = 0;
};
