#pragma once

#include <vector>

#include "engine/jointtext.h"

// Texts of several colours and sizes and icons, one behind the other in one line.
class TextLine : public JointText {
 public:
  static std::shared_ptr<TextLine> create(const TextStyle& style, const std::vector<TextPart>& parts = {}) {
    return std::make_shared<TextLine>(style, parts);
  }

  using JointText::JointText;

  void SetText(const std::vector<TextPart>& parts) { setText(parts); }
};
