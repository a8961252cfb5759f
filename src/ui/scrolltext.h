#pragma once

#include <string>

#include "engine/label.h"
#include "engine/scrollview.h"

// A text of any length that scrolls in the place of another element.
//
//   ScrollText::replace(*get<Node>("liebiao"), {.size = 22})->setString(notice);
class ScrollText : public ScrollView {
 public:
  static std::shared_ptr<ScrollText> replace(Node& element, TextStyle style);

  ScrollText(Size view, TextStyle style);  // its lines are as wide as the view

  void setString(const std::string& text);  // and shows its top

 private:
  std::shared_ptr<Label> label_;
};
