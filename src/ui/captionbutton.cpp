/*
 * Builds menu items from stretched plates with a caption as their child, so that the words move
 * along with the item. The size is settled first, since both the plates and the caption's place
 * depend on it.
 */
#include "ui/captionbutton.h"

#include "engine/nineslice.h"

static constexpr Color kUnderOrange{120, 95, 105};  // darkens a plate, so that orange words can be read on it

TextStyle buttonCaption(float size, Color color) {
  return {.size = size,
          .color = color,
          .align = Align::center,
          .edge = Edge::shadow,
          .edgeColor = {70, 30, 20},
          .edgeScale = 0.5F};
}

CaptionButton newWithText(const CaptionButtonOptions& options) {
  // Item and caption are both null then, so a caller that may pass no picture has to check.
  if (options.normalImg.empty()) return {};
  // The width alone decides: 0 by 50 is replaced as a whole by the picture's own size.
  const Size size =
      options.size.width > 0 ? options.size : Sprite::create(options.normalImg)->getContentSize();
  const auto picture = [size](const std::string& frame) -> std::shared_ptr<NineSlice> {
    // An empty chooseImg leaves the item without a pressed picture.
    if (frame.empty()) return nullptr;
    auto plate = NineSlice::create(frame, size);
    plate->setColor(kUnderOrange);
    return plate;
  };
  auto item = MenuItem::create(picture(options.normalImg), picture(options.chooseImg));
  auto caption =
      Label::create(options.text, buttonCaption(options.fontSize.value_or(size.height / 2), cl_skill_btn));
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
