#pragma once

#include <optional>
#include <vector>

#include "engine/label.h"

// A piece of a text, with what sets it apart from the rest of it.
struct TextPart {
  std::string text;
  std::optional<Color> color;
  std::optional<float> size;
  std::optional<std::string> font;
  std::string icon;  // a frame, instead of the text

  TextStyle over(TextStyle rest) const;
};

// One line of outlined texts side by side, each in its own colour and size, with their middles at one height.
class JointText : public Node {
 public:
  static std::shared_ptr<JointText> create(TextStyle style, const std::vector<TextPart>& parts = {}) {
    return std::make_shared<JointText>(std::move(style), parts);
  }

  JointText(TextStyle style, const std::vector<TextPart>& parts);

  void setText(const std::vector<TextPart>& parts);

 private:
  TextStyle style_;
};
