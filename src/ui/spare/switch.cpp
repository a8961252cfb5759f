/*
 * Builds one menu item from two complete views, off and on, and swaps them at each tap. The item's
 * selected state holds the setting, and the listener hears it after the change.
 */
#include "ui/spare/switch.h"

#include "engine/label.h"
#include "engine/sprite.h"

// The track, the thumb on one side of it and the word on the other.
static std::shared_ptr<Node> side(const std::string& track, const std::string& thumb, bool on) {
  auto side = Sprite::create(track);
  const Size size = side->getContentSize();
  const auto knob = Sprite::create(thumb);
  const float half = knob->getContentSize().width / 2;
  // On a track 100 wide, a thumb of 40 sits at 80 with the word at 30 when on, and at 20 with the
  // word at 70 when off.
  knob->setPosition(on ? size.width - half : half, size.height / 2);
  side->addChild(knob);
  const auto word = Label::create(on ? "On" : "Off", {.font = "Arial-BoldMT", .size = 16});
  word->setPosition(size.width / 2 + (on ? -half : half), size.height / 2);
  side->addChild(word);
  return side;
}

Switch::Switch(const WidgetSkin& choice) {
  setTouchNumber(-200);
  const data::Skin skin = choice.over("switch");
  const auto item =
      MenuItem::create(side(skin.offimg, skin.thunmbimg, false), side(skin.onimg, skin.thunmbimg, true));
  item->setHandler([this, look = item.get()](int) {
    look->setSelected(!look->isSelected());
    if (onChange_) onChange_(look->isSelected());
  });
  addChild(item);
}
