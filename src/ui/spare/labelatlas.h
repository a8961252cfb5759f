#pragma once

#include <string>

#include "engine/node.h"
#include "ui/spare/widget.h"

// A text of equal characters out of one picture, where they stand in rows in the order of their codes.
class LabelAtlas : public Widget<Node> {
 public:
  static std::shared_ptr<LabelAtlas> create(const std::string& text, const std::string& file, Size character,
                                            char first = '0') {
    return std::make_shared<LabelAtlas>(text, file, character, first);
  }

  LabelAtlas(const std::string& text, std::string file, Size character, char first);

  void setString(const std::string& text);

 private:
  std::string file_;
  Size character_;
  char first_;
};
