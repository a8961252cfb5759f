#include "ui/captionbutton.h"

#include "config/color.h"
#include "engine/nineslice.h"

CaptionButton newWithText(const CaptionButtonOptions& options) {
  if (options.normalImg.empty()) return {};
  const auto normal = Sprite::create(options.normalImg);
  const Size size = normal->getContentSize();
  const auto pressed = options.chooseImg.empty() ? nullptr : Sprite::create(options.chooseImg);
  if (options.color == cl_skill_btn) {
    normal->setColor(kUnderOrange);
    if (pressed) pressed->setColor(kUnderOrange);
  }
  auto item = MenuItem::create(normal, pressed);
  auto caption =
      Label::create(options.text, {.size = size.height / 2, .color = options.color, .edge = Edge::outline});
  caption->setPosition(size.width / 2, size.height / 2 + options.ypad);
  item->addChild(caption);
  return {item, caption};
}

std::shared_ptr<MenuItem> newScaleBtn(const ScaleButtonOptions& options) {
  const Size size{options.width, options.height};
  const auto& pressed = options.selectedimage.empty() ? options.image : options.selectedimage;
  auto item = MenuItem::create(NineSlice::create(options.image, size), NineSlice::create(pressed, size));
  const auto caption = Label::create(options.onetext, {.size = size.height / 3, .color = cl_skill_ground});
  caption->setPosition(size.width / 2, size.height / 2 + 5);
  item->addChild(caption, 0, 3);
  return item;
}
