/*
 * Buttons that show one of their looks and answer a tap. A touch presses and selects the item;
 * lifting the finger inside it lets a radio menu choose it, notes the tap and calls the handler.
 * The looks are children of the item, and showLook() has to follow each change of state that it
 * reads. A menu around the items decides on their touches and can lay them out.
 */
#include "engine/menu.h"

#include <algorithm>
#include <utility>

#include "engine/input.h"

std::shared_ptr<MenuItem> MenuItem::create(const std::shared_ptr<Node>& normal,
                                           const std::shared_ptr<Node>& selected,
                                           const std::shared_ptr<Node>& disabled, Handler handler) {
  auto item = std::make_shared<MenuItem>();
  item->setLook(MenuItem::normal, normal);
  item->setLook(MenuItem::selected, selected);
  item->setLook(MenuItem::disabled, disabled);
  item->setHandler(std::move(handler));
  return item;
}

MenuItem::MenuItem() : TouchNode(-128, {}) { setAnchor({0.5, 0.5}); }

void MenuItem::setLook(Look look, const std::shared_ptr<Node>& node) {
  // Exchanged first, so that the search below sees whether the old node still serves as another
  // look.
  const auto old = std::exchange(looks_[look], node);
  if (old && std::find(looks_.begin(), looks_.end(), old) == looks_.end()) old->removeFromParent();
  if (node && node->getParent().get() != this) addChild(node);
  if (node) {
    node->setAnchor({0, 0});
    node->setPosition(0, 0);
    if (look == normal) setContentSize(node->getContentSize());
  }
  showLook();
}

void MenuItem::showLook() {
  // Disabled goes before selected, and a resting item counts as disabled.
  const auto& wanted = looks_[!isEnabled() ? disabled : selected_ ? selected : normal];
  for (const auto& look : looks_) {
    // Hidden first and shown afterwards: a node that serves as two looks would otherwise be hidden
    // again by its second place.
    if (look) look->setVisible(false);
  }
  if (const auto& shown = wanted ? wanted : looks_[normal]) shown->setVisible(true);
}

void MenuItem::setEnabled(bool enabled) {
  enabled_ = enabled;
  showLook();
}

void MenuItem::rest(double seconds) {
  // A second rest() begins its time anew; the earlier timer would end it too soon.
  stopAction(restTimer_);
  restTimer_ = runAction(action::sequence({action::wait(seconds), action::call([this] {
                                             // Cleared before the look is chosen, as isEnabled()
                                             // reads it.
                                             restTimer_ = 0;
                                             showLook();
                                           })}));
  showLook();
}

void MenuItem::setSelected(bool selected) {
  selected_ = selected;
  showLook();
}

void MenuItem::activate() {
  if (isEnabled()) tellListener(handler_, getTag());
}

std::shared_ptr<Menu> MenuItem::menu() const { return std::dynamic_pointer_cast<Menu>(getParent()); }

int MenuItem::getTouchNumber() const {
  const auto above = menu();
  return above ? above->getTouchNumber() : TouchNode::getTouchNumber();
}

bool MenuItem::isTouchEnabled() const {
  const auto above = menu();
  // In a menu the menu's word counts; standalone_ matters only without one.
  return isEnabled() && TouchNode::isTouchEnabled() && (above ? above->isTouchEnabled() : standalone_);
}

// A menu serves one finger at a time, so that two can't open two windows at once.
bool MenuItem::touchBegan(const Touch&) {
  for (const auto& neighbour : getParent()->getChildren()) {
    const auto* item = dynamic_cast<const MenuItem*>(neighbour.get());
    if (item && item->pressed_) return false;
  }
  pressed_ = true;
  // Kept so that a radio item already selected stays so when the finger slides off or the touch is
  // cancelled.
  selectedBefore_ = selected_;
  setSelected(true);
  return true;
}

void MenuItem::touchMoved(const Touch& touch) { setSelected(selectedBefore_ || contains(touch.place)); }

void MenuItem::touchEnded(const Touch& touch) {
  // Frees the neighbours and puts the old selection back before the handler runs; a radio menu
  // then sets the new one, which the handler finds in place.
  touchCancelled(touch);
  if (!contains(touch.place)) return;
  if (const auto radio = std::dynamic_pointer_cast<RadioMenu>(menu()); radio && isEnabled())
    radio->choose(*this);
  tapped_ = true;
  activate();
}

void MenuItem::touchCancelled(const Touch&) {
  pressed_ = false;
  setSelected(selectedBefore_);
}

void MenuItem::onExit() {
  // An item that leaves in mid-touch would stay pressed, and its neighbours would refuse touches.
  if (pressed_) touchCancelled({});
  TouchNode::onExit();
}

namespace {
void align(const Node& menu, float gap, bool row) {
  const auto& items = menu.getChildren();
  const auto length = [row](const Rect& box) { return row ? box.width : box.height; };
  // There is one gap fewer than items. Widths 20 and 30 with gap 5 give -5 + 25 + 35 = 55, so the
  // middles come to -17.5 and 12.5.
  float whole = -gap;
  for (const auto& item : items) whole += length(item->getBoundingBox()) + gap;
  float at = -whole / 2;  // from the left, or from the top
  for (const auto& item : items) {
    const Rect box = item->getBoundingBox();
    const float middle = at + length(box) / 2;
    // Moved by the distance between the box's middle now and the wanted one, so anchor and scale
    // don't matter. Across the line the middles come to 0.
    item->setPosition(item->getPosition() + (row ? Point{middle, 0} : Point{0, -middle}) - box.center());
    at += length(box) + gap;
  }
}
}  // namespace

void Menu::alignItemsHorizontally(float gap) { align(*this, gap, true); }

void Menu::alignItemsVertically(float gap) { align(*this, gap, false); }

void RadioMenu::choose(const MenuItem& chosen) {
  for (const auto& child : getChildren()) {
    if (const auto item = std::dynamic_pointer_cast<MenuItem>(child))
      item->setSelected(item.get() == &chosen);
  }
}
