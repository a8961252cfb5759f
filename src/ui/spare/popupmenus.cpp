/*
 * Holds menus and window weakly, so those that are gone are passed over; the menus' own visibility
 * tells which one is open.
 */
#include "ui/spare/popupmenus.h"

#include "ui/windowparts.h"

std::shared_ptr<Node> PopupMenus::show(const std::string& key) {
  currentVClose();
  const auto wanted = menus_[key].lock();
  // Read before the loop, which makes the wanted menu visible.
  const bool hidden = wanted && !wanted->isVisible();
  for (const auto& [other, menu] : menus_) {
    if (menu) menu->setVisible(other == key);
  }
  return hidden ? wanted : nullptr;
}

void PopupMenus::allClose() {
  for (const auto& [key, menu] : menus_) {
    if (menu) menu->setVisible(false);
  }
}

void PopupMenus::currentVClose() {
  if (const auto window = window_.lock()) closeWindow(*window);
  window_ = nullptr;
}
