/*
 * Swaps an element of a layout for a text field that takes over its size, anchor, position and z.
 */
#include "modules/gongyong/shared/inputbox.h"

#include "config/color.h"
#include "engine/nineslice.h"
#include "proxy/uimanager.h"

void replaceByInputBox(Node& place, const std::string& placeholder, std::size_t most) {
  const auto box = EditBox::create(place.getContentSize(), NineSlice::create("chat_bg08.png"));
  box->setName("editbox");
  box->setMaxLength(most);
  box->setStyle({.size = 18});
  box->setPlaceholder(placeholder, {.size = 18, .color = config_color_grey1});
  box->setAnchor(place.getAnchor());
  box->setPosition(place.getPosition());
  // The element is only hidden, and must have a parent to hold the box.
  place.setVisible(false);
  place.getParent()->addChild(box, place.getZ());
}
