#pragma once

#include <optional>
#include <string>

#include "config/color.h"
#include "engine/label.h"
#include "engine/menu.h"

// The buttons of the screens before the game and of the territory. A menu has to hold them.

// The words on every button: a soft brown shadow parts them from any ground.
TextStyle buttonCaption(float size, Color color = COLOR_WHITE);

// Orange words on a dark plate, as on the answers to a question.
struct CaptionButton {
  std::shared_ptr<MenuItem> item;
  std::shared_ptr<Label> caption;  // lies on the item
};

struct CaptionButtonOptions {
  std::string normalImg, chooseImg;  // frames
  std::string text;
  Size size;                      // that of the normal picture if none is given
  std::optional<float> fontSize;  // half the button's height if none is given
  float ypad = 0;                 // how far the text stands above the middle
};
CaptionButton newWithText(const CaptionButtonOptions& options);

struct ScaleButtonOptions {
  std::string image, selectedimage;  // frames, the second is the same as the first by default
  std::string onetext;
  float width = 180, height = 70;
};
std::shared_ptr<MenuItem> newScaleBtn(const ScaleButtonOptions& options);  // its text has the tag 3
