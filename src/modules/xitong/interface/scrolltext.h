#pragma once

#include <string>

#include "engine/label.h"
#include "engine/scrollview.h"

// A text of any length that scrolls in the place of another element.
class ScrollText : public ScrollView {
 public:
  static std::shared_ptr<ScrollText> replace(Node& element, float fontSize);

  ScrollText(Size view, float fontSize);

  void setString(const std::string& text);  // and shows its top

 private:
  std::shared_ptr<Label> label_;
};
