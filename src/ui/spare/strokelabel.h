#pragma once

#include <string>

#include "engine/label.h"
#include "ui/spare/widget.h"

struct StrokeLabelOptions {
  std::string text = "nil";
  float strokeSize = 1;
  std::string font = "Arial";
  float size = 18;
  Color color, strokeColor = {0, 0, 0};
};

// A text with a round stroke of any width about it. For the usual thin outline a Label is much cheaper.
class StrokeLabel : public Widget<Label> {
 public:
  static std::shared_ptr<StrokeLabel> create(const StrokeLabelOptions& options = {}) {
    return std::make_shared<StrokeLabel>(options);
  }

  explicit StrokeLabel(const StrokeLabelOptions& options);

  void SetFont(const std::string& font);
  void SetFontSize(float size);
  void SetFontColor(Color color) { setColor(color); }
  void SetStrokeColor(Color color) { strokeColor_ = color; }
  void SetStrokeSize(float size) { strokeSize_ = size; }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  float strokeSize_;
  Color strokeColor_;
};
