#pragma once

#include <vector>

#include "engine/jointtext.h"
#include "ui/spare/widget.h"

// Texts of several colours and sizes and icons, in as many lines as they need: lines break anywhere at the
// given width.
class FlowText : public Widget<Node> {
 public:
  static std::shared_ptr<FlowText> create(float width, const TextStyle& style,
                                          const std::vector<TextPart>& parts = {}) {
    return std::make_shared<FlowText>(width, style, parts);
  }

  FlowText(float width, TextStyle style, const std::vector<TextPart>& parts);

  void SetText(const std::vector<TextPart>& parts);

 private:
  float width_;
  TextStyle style_;
};
