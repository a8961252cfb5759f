/*
 * Dresses windows with child nodes: a backdrop, frame lines and ornaments, a title bar, a close
 * button, and plates behind texts. Places and sizes are worked out once, from the content sizes at
 * the time of the call, so a window or text needs its final size first. Depth goes by z within the
 * window: the backdrop at -1, the frame at 1 and 2, the title bar and the close button's menu at
 * 100. The other functions act on what already stands: they rebreak a text, take a window down,
 * find a z above open windows, or hold a button back.
 */
#include "ui/windowparts.h"

#include <algorithm>

#include "config/zorder.h"
#include "engine/input.h"
#include "engine/nineslice.h"
#include "ui/basepane.h"
#include "ui/gamequeries.h"
#include "ui/liteframe.h"

// The plate is a child of the label, so it moves and goes with it, and z -1 puts it behind the
// letters. It does not follow a later change of the text.
std::shared_ptr<Node> addPlate(Label& text) {
  const Size size = text.getContentSize();
  auto plate = NineSlice::create("ui_youxi_tishibg.png", {size.width + 40, size.height + 10});
  plate->setPosition(size.width / 2, size.height / 2);
  text.addChild(plate, -1);
  return plate;
}

// Tries the commas from last to first and keeps the first box that ends at one without making the
// text wider or higher than it was. Without such a comma it narrows the box in small steps.
void balanceLines(Label& text) {
  const Size whole = text.getContentSize();
  const auto fits = [&](float width) {
    // Leaves the tried width set on the text, so a success needs no further call, while a failure
    // must be followed by another setBox.
    text.setBox({width, 0});
    return width <= whole.width && text.getContentSize().height <= whole.height;
  };

  const std::string &words = text.getString(), comma = "，";
  TextStyle style = text.getStyle();
  // Without a box the clause stays unwrapped, and its width is that of the whole run up to the
  // comma.
  style.box = {};
  // A comma at 0 ends the search, as `at - 1` would wrap around there.
  for (auto at = words.rfind(comma); at != std::string::npos && at > 0; at = words.rfind(comma, at - 1)) {
    const auto clause = Label::create(words.substr(0, at + comma.size()), style);
    if (fits(clause->getContentSize().width + 1)) return;
  }

  constexpr float kStep = 6;
  float width = whole.width;
  while (width > kStep && fits(width)) width -= kStep;
  // The loop stops one step below the last width that fitted. From 200, if 188 still fits and 182
  // does not, the box is set back to 188.
  text.setBox({width + kStep, 0});
}

std::shared_ptr<PriorityLayer> addBackdrop(Node& window) {
  auto wall = PriorityLayer::create();
  window.addChild(wall, -1);
  // Centred on the window and not on the screen, so it is far larger than the display to reach
  // every edge from there.
  const auto dark = ColorLayer::create(COLOR_OPACTITY_DARK, {display::width() * 5, display::height() * 5});
  dark->setAnchorCounts(true);
  dark->setPosition(window.getContentSize().width / 2, window.getContentSize().height / 2);
  window.addChild(dark, -1);
  return wall;
}

void closeWindow(Node& window, const std::function<void()>& then) {
  // Holds the window until the end, since its parent may have been the last owner.
  const auto self = window.shared_from_this();
  window.removeFromParent();
  if (then) then();
  // Comes last because `then` is a reference and may belong to a listener of one of these
  // children.
  window.removeAllChildren();
}

// Looks only at direct children of the scene that are visible windows below ZORDER_MUM_LOADING.
// The result equals the highest of them and is not one more: with `z` 10 and a window at 30 it is
// 30, and the window added later lies on top.
int aboveQuestions(int z) {
  for (const auto& other : gameQueries->currentScene()->getChildren())
    if (other->isVisible() && isWindow(*other) && other->getZ() < ZORDER_MUM_LOADING)
      z = std::max(z, other->getZ());
  return z;
}

// Rests the button, looks again when that time is over, and calls itself with the short tick as
// long as the taps go on. The action runs on the button itself, which the captured reference
// relies on.
static void restWhileTapped(MenuItem& button, const Rect& part, double seconds) {
  constexpr double kTick = 0.1, kPause = 0.5;  // taps that are farther apart are meant for the button
  button.rest(seconds);
  button.runAction(action::sequence({action::wait(seconds), action::call([&button, part] {
                                       if (input->isTapping(part, kPause))
                                         restWhileTapped(button, part, kTick);
                                     })}));
}

void restUnderTaps(MenuItem& button, const std::optional<Rect>& part, double seconds) {
  // Taken once, so a button without a given part must already be in its place on the screen.
  const Rect area = part.value_or(button.getScreenBox());
  if (input->isTapping(area, 1)) restWhileTapped(button, area, seconds);
}

std::shared_ptr<MenuItem> addCloseButton(Node& window, const std::string& up, const std::string& down,
                                         std::function<void()> close) {
  const auto button = MenuItem::create(Sprite::create(up), Sprite::create(down));
  // `close` is called unchecked, so it must hold a function.
  button->setHandler([close = std::move(close)](int) { close(); });
  button->setName("closeButton");
  const Size corner = window.getContentSize(), own = button->getContentSize();
  button->setPosition(corner.width - own.width / 2, corner.height - own.height / 2);
  const auto menu = Menu::create();
  menu->addChild(button);
  window.addChild(menu, 100);
  return button;
}

std::shared_ptr<Label> addBorders(Node& window, const data::Skin& skin, const std::string& title) {
  const Size size = window.getContentSize();
  const auto add = [&window](const std::shared_ptr<Sprite>& part, float x, float y, int z, int tag = 0) {
    part->setPosition(x, y);
    window.addChild(part, z, tag);
    return part->getContentSize();
  };

  const auto line = spriteFrames->get(skin.frame_line);
  const Size upright{line->size.width, size.height - 20};
  add(NineSlice::create(line, upright), upright.width / 2 + 7, size.height / 2, 1);
  add(NineSlice::create(line, upright), size.width - upright.width / 2 - 2, size.height / 2, 1);

  const auto left = Sprite::create(skin.frame_left_side), right = Sprite::create(skin.frame_right_side);
  // The size of the left ornament places the right one too, so both pictures need the same size.
  const Size corner = left->getContentSize();
  add(left, corner.width / 2 + 7, size.height - corner.height / 2 - 7, 2);
  // Flush with the right edge and 5 above the top, whereas the left one sits 7 inside both edges.
  add(right, size.width - corner.width / 2, size.height - corner.height / 2 + 5, 2);

  const auto bar = Sprite::create(skin.frame_title_bg);
  const Size wide = bar->getContentSize();
  // Shares z 100 with the menu of addCloseButton, so where they overlap the one added later is in
  // front.
  add(bar, size.width / 2, size.height - wide.height / 2, 100, 100);
  const auto plate = NineSlice::create(skin.frame_title_bg_in, {wide.width - 40, wide.height - 20});
  plate->setPosition(wide.width / 2, wide.height / 2);
  bar->addChild(plate);
  auto label = Label::create(title, {.size = 20});
  label->setPosition(wide.width / 2, wide.height / 2);
  bar->addChild(label, 1, 1);
  return label;
}
